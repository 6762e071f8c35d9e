import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class IslandwarMessageSender extends MessageSender {
  constructor() {
    super()
    const { islandwarInfo: info } = dataHub
    this.receive(M.IslandTimeMessage, ({ stage, endTime }) => info.setTime(stage, endTime))
    this.receive(M.IslandOpenMessage, value => info.updateOpenInfo(value))
    this.receive(M.IslandDuanMessage, ({ duanLevel, score, rank }) => info.updateDuanInfo(duanLevel, score, rank))
    this.receive(M.IslandRefreshMessage, ({ times }) => info.updateRefresh(times))
    this.receive(M.IslandTicketMessage, ({ free, bought }) => info.updateTicket(free, bought))
    this.receive(M.IslandPrepareMessage, value => info.updatePerpare(value))
    this.receive(M.IslandFightMessage, value => info.updateFight(value))
    this.receive(M.IslandLogMessage, ({ fights }) => info.updateFightLog(fights))
    this.receive(M.IslandDuanAwardMessage, value => info.updateDuanAward(value))
    this.receive(M.IslandDayAwardMessage, value => info.updateDayAward(value))
    this.receive(M.IslandFightOpenMessage, ({ isOpen }) => {
      info.isFighting = isOpen
    })
  }

  /** Mode 0 = sent from the entry screen, 1 = from elsewhere. */
  sendOpenInfo(mode: number): void {
    this.send(M.IslandOpenRequest, { mode })
  }

  sendRefresh(): void {
    this.send(M.IslandRefreshRequest)
  }

  sendBuyTicket(count: number): void {
    this.send(M.IslandTicketRequest, { count })
  }

  sendPerpare(userId: number, rank: number): void {
    this.send(M.IslandPrepareRequest, { userId, rank })
  }

  sendFight(userId: number, rank: number): void {
    this.send(M.IslandFightRequest, { userId, rank })
  }

  sendFightLog(): void {
    this.send(M.IslandLogRequest)
  }

  /** Award id 0 claims all awards that can be claimed. */
  sendGetDuanAward(awardId: number): void {
    this.send(M.IslandDuanAwardRequest, { awardId })
  }

  sendGetDayAward(): void {
    this.send(M.IslandDayAwardRequest)
  }
}
