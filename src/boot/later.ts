import type { EventDispatcherBase } from '../core/eventDispatcherBase'
import { Hub } from './hub'

// Members that are still to come, with what the core asks of them. Whoever adds a member to its hub drops its lines
// here, and for those that may be absent the "?." at their calls.

export class LaterInfos extends Hub {
  declare readonly chatInfo?: { setSelfMsg(channel: number, type: number, text: string): void }
  declare readonly clubInfo?: EventDispatcherBase & {
    getClubName(): string
    getRequestId(): number
    getGuidId(): number
    hasClub(): boolean
  }
  declare readonly rankInfo?: { getLeftTime(rankType: number): number }
  declare readonly farmInfo?: EventDispatcherBase & { isInFightTime(): boolean }
  declare readonly shiKongMiJingInfo?: { getCurFloorId(): number }
}

export class LaterManagers extends Hub {
  declare readonly chatMessageSender?: { sendChatMsg(channel: number, type: number, text: string): void }
  declare readonly systemOpenTester?: { isCanShow(panelId: number, showTip?: boolean, kind?: unknown): boolean }
  declare readonly clubMessageSender?: { sendClubName(name: string): void }
}
