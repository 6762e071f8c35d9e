import { Hub } from './hub'

// Members that are still to come, with what the core asks of them. Whoever adds a member to its hub drops its lines
// here, and for those that may be absent the "?." at their calls.

export class LaterManagers extends Hub {
  declare readonly sailCopyMessageSender?: { sendGetTotalInfo(isOpen: number): void }
}
