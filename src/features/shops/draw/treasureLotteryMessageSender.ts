import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class TreasureLotteryMessageSender extends MessageSender {
  constructor() {
    super()
    const draws = () => dataHub.treasureLotteryInfo
    this.receive(M.TreasureMessage, ({ activityType, luck }) => draws().UpdateTreasureLotteryInfo(activityType, luck))
    this.receive(M.TreasurePrizeMessage, ({ activityType, awardId }) => draws().UpdateReplaceBigAward(activityType, awardId))
  }

  sendTreaSureLottery(activityType: number, count: number): void {
    this.send(M.TreasureRequest, { activityType, count })
  }

  sendReceiveBigAward(activityType: number, awardId: number): void {
    this.send(M.TreasurePrizeRequest, { activityType, awardId })
  }
}
