import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import {
  StarPatternDrawOpenRequest,
  StarPatternDrawRequest,
  StarPatternEquipRequest,
  StarPatternInfoMessage,
  StarPatternLuckyMessage,
  StarPatternLuckyRequest,
  StarPatternStageRequest,
} from './messages'

export class StarPatternMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(StarPatternInfoMessage, ({ levels }) => {
      dataHub.starPatternInfo.updateStarPatternInfo(levels.map(({ type, star }) => [type, star]))
    })
    this.receive(StarPatternLuckyMessage, lucky => dataHub.starPatternInfo.onReceiveStarPattrenLuckyInfo(lucky))
  }

  /** Mode 0 for one type, 1 for the one-key star-up. */
  sendStarPatternStarUp(mode: number, types: number[]): void {
    this.send(StarPatternStageRequest, { mode, types })
  }

  /** Hero 0 = nobody. Taking off without a list of slots takes off all. */
  sendStarPatternEquipWear(
    wearer: number,
    pairs: readonly (readonly [slot: number, type: number])[],
    giver: number,
    emptied: number[],
  ): void {
    this.send(StarPatternEquipRequest, { wearer, worn: pairs.map(([slot, type]) => ({ slot, type })), giver, emptied })
  }

  sendChouJiang(count: number): void {
    this.send(StarPatternDrawRequest, { count })
  }

  sendLucky(): void {
    this.send(StarPatternLuckyRequest)
  }

  sendChouJiangOpen(state: number): void {
    this.send(StarPatternDrawOpenRequest, { state })
  }
}
