import { Hub } from './hub'

// Members that are still to come, with what the core asks of them. Whoever adds a member to its hub drops its lines
// here, and for those that may be absent the "?." at their calls.

export class LaterInfos extends Hub {
  declare readonly chatInfo?: { setSelfMsg(channel: number, type: number, text: string): void; clearClubMsg(): void }
  declare readonly handBookInfo?: { setServerRed(isRed: boolean): void }
  declare readonly friendInfo?: { updateRedState(kind: number, isRed: boolean): void }
}

export class LaterManagers extends Hub {
  declare readonly sailCopyMessageSender?: { sendGetTotalInfo(isOpen: number): void }
  declare readonly chatMessageSender?: { sendChatMsg(channel: number, type: number, text: string): void }
}
