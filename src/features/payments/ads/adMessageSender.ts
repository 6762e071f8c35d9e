import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { AdEndRequest, AdInfoMessage, AdInfoRequest, AdStartRequest } from './messages'

export class AdMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(AdInfoMessage, ({ type, uses, coolUntil }) => dataHub.adInfo.updateAd(type, uses, coolUntil ?? 0))
  }

  sendAdInfo(type: number): void {
    this.send(AdInfoRequest, { type })
  }

  sendStartAd(type: number): void {
    this.send(AdStartRequest, { type })
  }

  sendEndAd(): void {
    this.send(AdEndRequest)
  }
}
