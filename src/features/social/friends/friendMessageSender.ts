import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class FriendMessageSender extends MessageSender {
  constructor() {
    super()
    const { friendInfo: info } = dataHub
    this.receive(M.FriendsMessage, value => info.receiveFriendList(value))
    this.receive(M.RecommendedMessage, value => info.receiveTuijianList(value))
    this.receive(M.RefreshesMessage, value => info.receiveTuijianTimes(value))
    this.receive(M.ApplicantsMessage, value => info.receiveReuqestList(value))
    this.receive(M.FriendGoneMessage, ({ userId }) => info.receiveDeleteFriend(userId))
    this.receive(M.ApplicantGoneMessage, ({ userId }) => info.receiveDeleteRequest(userId))
    this.receive(M.GiftGivenMessage, ({ userId }) => info.receiveGiftState(userId))
    this.receive(M.GiftCameMessage, ({ userId }) => info.receiveRecvGiftState(userId))
    this.receive(M.GiftClaimedMessage, ({ userId }) => info.receiveRecvGiftState2(userId))
    this.receive(M.AllGiftsMessage, value => info.receiveBatchGift(value))
    this.receive(M.AnsweredMessage, ({ userIds }) => info.receiveBatchAnswer(userIds))
  }

  sendFriendList(): void {
    this.send(M.FriendsRequest)
  }

  sendTuijianList(): void {
    this.send(M.RecommendedRequest)
  }

  /** Requests new recommendations, free of charge or for gold. */
  updateTuijianList(): void {
    this.send(M.RefreshRecommendedRequest)
  }

  updateShenQIngList(): void {
    this.send(M.ApplicantsRequest)
  }

  addFriend(userId: number): void {
    this.send(M.AddFriendRequest, { userId })
  }

  /** 1 = accept, 0 = refuse. */
  answerFirend(userId: number, answer: number): void {
    this.send(M.AnswerRequest, { userId, answer })
  }

  deleteFirend(userId: number): void {
    this.send(M.DeleteFriendRequest, { userId })
  }

  sendGiftState(userId: number): void {
    this.send(M.GiveGiftRequest, { userId })
  }

  sendGetGiftState(userId: number): void {
    this.send(M.ClaimGiftRequest, { userId })
  }

  sendBatchGift(): void {
    this.send(M.AllGiftsRequest)
  }

  sendBatchAnswer(answer: number): void {
    this.send(M.AnswerAllRequest, { answer })
  }

  sendRemoveTuijian(userId: number): void {
    this.send(M.DropRecommendedRequest, { userId })
  }

  closeTuijianUI(): void {
    this.send(M.RecommendedClosedRequest)
  }

  closeFriendUI(): void {
    this.send(M.FriendsClosedRequest)
  }

  /** Sends a friend request to all recommended players. */
  sendOnekey(): void {
    this.send(M.AddAllRequest)
  }
}
