import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class WishBoxMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.WishInfoMessage, ({ used, nextTime }) => dataHub.wishBoxInfo.updateWishBoxInfo(used, nextTime))
    this.receive(M.WishDrawMessage, ({ won }) => {
      const { itemInfoList, heroInfoList } = dataHub.itemInfoList.praseGetHeroItemData(won)
      dataHub.wishBoxInfo.onReceiveDrawResult(itemInfoList, heroInfoList)
    })
  }

  requestWishInfo(): void {
    this.send(M.WishInfoRequest)
  }

  drawWishCard(count: number): void {
    dataHub.wishBoxInfo.cacheDrawTimes = count
    this.send(dataHub.wishBoxInfo.isFree(count) ? M.FreeWishRequest : M.WishDrawRequest, { count })
  }

  sendClosePanel(): void {
    this.send(M.WishCloseRequest)
  }

  sendDouCat(count: number): void {
    this.send(M.CatDrawRequest, { count })
  }
}
