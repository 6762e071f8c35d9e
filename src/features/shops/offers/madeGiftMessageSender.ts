/*
 * Passes custom pack messages to dataHub.madeGiftInfo and sends the player's choices and claims.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { MadeGiftAwardRequest, MadeGiftMessage, MadeGiftSetRequest } from './messages'

export class MadeGiftMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(MadeGiftMessage, message => dataHub.madeGiftInfo.receiveMadeGiftReturnInfo(message))
  }

  /** Sends the chosen awards. Places count from 0 here, and from 1 in the message. */
  sendMakeGiftSet(type: number, id: number, chosen: ReadonlyMap<number, number>): void {
    // Two choices in the map become places 1 and 2. The count comes from the size, so places must
    // run from 0 without gaps; an award that is not found is sent as 0.
    const places = Array.from({ length: chosen.size }, (_, i) => ({ place: i + 1, awardId: chosen.get(i) ?? 0 }))
    this.send(MadeGiftSetRequest, { type, id, places })
  }

  /**
   * Carries no choices, as those go out with sendMakeGiftSet.
   */
  sendMakeGiftAward(type: number, id: number): void {
    this.send(MadeGiftAwardRequest, { type, id })
  }
}
