/*
 * Connects the secret realm's messages to its data. The constructor registers a handler for each
 * incoming message, and the `send` methods only send requests; they return nothing, and results
 * reach the screens through the data's events.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class ShiKongMiJingMessageSender extends MessageSender {
  constructor() {
    super()
    // A function, so the data object is looked up when a message arrives and not while the sender
    // is being built.
    const realm = () => dataHub.shiKongMiJingInfo
    this.receive(M.SecretRealmMessage, message => realm().onUpdateInfo(message))
    this.receive(M.SecretRealmFightMessage, message => realm().onUpdateFight(message))
    this.receive(M.FirstPassMessage, message => realm().onUpdateFirstPass(message))
    this.receive(M.FirstPassAwardMessage, message => realm().onUpdateFirstPassAward(message))
    this.receive(M.SecretRealmSelfMessage, message => realm().onUpdateSelf(message))
  }

  sendInfo(): void {
    this.send(M.SecretRealmRequest)
  }

  /** Fights the next floor. */
  sendFight(): void {
    this.startFight(M.SecretRealmFightRequest)
  }

  sendFirstPass(): void {
    this.send(M.FirstPassRequest)
  }

  /**
   * Nothing is marked as claimed here; that happens when the award message comes in.
   */
  sendAward(floorId: number): void {
    this.send(M.FirstPassAwardRequest, { floorId })
  }

  sendSelf(): void {
    this.send(M.SecretRealmSelfRequest)
  }
}
