import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class RankMessageSender extends MessageSender {
  constructor() {
    super()
    const ranks = () => dataHub.rankInfo
    this.receive(M.RankMessage, message => ranks().onUpdateInfo(message))
    this.receive(M.RankLikesMessage, message => ranks().onLikesCount(message))
    this.receive(M.RankLikeMessage, message => ranks().onUpdatLikes(message))
    this.receive(M.RankSelfMessage, message => ranks().onUpdateSelf(message))
    this.receive(M.RaceTimeMessage, message => ranks().onUpdateRankData(message))
    this.receive(M.RaceGiftMessage, message => ranks().onUpdateRankDayAward(message))
  }

  sendUpdateRankInfo(type: number): void {
    this.send(M.RankRequest, { type })
  }

  sendRankLike(type: number, userId: number): void {
    this.send(M.RankLikeRequest, { type, userId })
  }

  sendCloseRankPanel(): void {
    this.send(M.RankCloseRequest)
  }

  sendRankSelf(type: number): void {
    this.send(M.RankSelfRequest, { type })
  }

  sendRankData(type: number): void {
    this.send(M.RaceTimeRequest, { type })
  }

  sendRankDayAward(type: number): void {
    this.send(M.RaceGiftRequest, { type })
  }
}
