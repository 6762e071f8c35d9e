import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class DailyDealMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.DailyDealInfoMessage, ({ openDay, rewardDay, packs }) => {
      dataHub.dailyDealInfo.updateOpenDay(openDay, rewardDay)
      dataHub.dailyDealInfo.updateRewardState(packs, true)
    })
    this.receive(M.DailyDealRewardMessage, ({ packs }) => dataHub.dailyDealInfo.updateRewardState(packs))
  }

  requestDailyDealInfo(): void {
    this.send(M.DailyDealInfoRequest)
  }

  /** Pack id 0 claims all packs that can be claimed. */
  getDailyDealReward(packId: number): void {
    this.send(M.DailyDealRewardRequest, { id: packId })
  }

  sendCloseDailyPanel(): void {
    this.send(M.DailyDealCloseRequest)
  }
}
