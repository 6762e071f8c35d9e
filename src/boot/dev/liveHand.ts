import type { Message } from '#core/binary/layout'
import { devCommand } from './devCommand'
import { Hand } from './hand'

const modules = import.meta.glob<Record<string, unknown>>('/src/**/messages.ts')

/** Plays in the running page, in real time, for the player who is logged in. */
export class LiveHand extends Hand {
  protected nextFrame(): Promise<void> {
    return new Promise(resolve => requestAnimationFrame(() => resolve()))
  }

  protected askServer(name: string, args: object): unknown {
    return devCommand(name, args)
  }

  /** The server knows messages by the names they are exported under. */
  protected async sendAsServer<T>(message: Message<T>, value: T): Promise<unknown> {
    const messages = (await Promise.all(Object.values(modules).map(load => load()))).flatMap(Object.entries)
    return devCommand('push', { message: messages.find(([, exported]) => exported === message)?.[0], value })
  }
}
