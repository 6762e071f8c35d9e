/*
 * Hands the server's gift messages to dataHub.gardenActivityInfo, which stores them, and sends the
 * gift request, which carries no values.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { MineGiftMessage, MineGiftRequest } from './messages'

/** The mine's gift pack. */
export class GardenActivityMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(MineGiftMessage, value => dataHub.gardenActivityInfo.receiveGardenActivityGiftInfo(value))
  }

  sendGetReward(): void {
    this.send(MineGiftRequest)
  }
}
