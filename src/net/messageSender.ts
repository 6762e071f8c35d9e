import type { Message } from '#core/binary/layout'
import { managerHub } from '#hubs'

/** Registers the handler of a message: for files that take over a part of a sender's messages. */
export type Receive = <T>(message: Message<T>, handler: (value: T) => void) => void

/** Base of every message sender: the constructor registers the handlers, one method sends each request. */
export abstract class MessageSender {
  protected receive<T>(message: Message<T>, handler: (value: T) => void): void {
    managerHub.socketManager.addMessageHandler(message, handler, this)
  }

  /** A message without fields needs no value. */
  protected send<T>(message: Message<T>, ...[value]: object extends T ? [value?: T] : [value: T]): void {
    managerHub.socketManager.sendMessage(message, value ?? ({} as T))
  }

  /**
   * Sends the request for a fight whose window closes at once. The last frame stays until the fight begins, or the page behind
   * would flash up.
   */
  protected startFight<T>(message: Message<T>, ...request: object extends T ? [value?: T] : [value: T]): void {
    if (managerHub.hasScreen) managerHub.uiManager.lastFrame.awaitPanel()
    this.send(message, ...request)
  }
}
