import { ByteBuffer } from '#core/binary/byteBuffer'
import type { Message } from '#core/binary/layout'
import type { Player } from './player'

export interface Received {
  /** Server time in milliseconds. */
  time: number
  player: Player | null
  id: number
  payload: Uint8Array
  /** What the player was told if it was refused. */
  refusal?: string | null
}

type Answer = (player: Player | null, payload: ByteBuffer) => void

const JOURNAL_LENGTH = 1000

/** Lets tests and developers watch the requests to a running server, and delay or replace its answers. */
export class Script {
  /** Delays everything that is sent by this many milliseconds. */
  delay = 0
  /** The last requests, oldest first. */
  readonly journal: Received[] = []
  private readonly answers = new Map<number, { answer: Answer; times: number }>()
  private waiting: { id: number; got(received: Received): void }[] = []

  /** Answers the next `times` requests of a type instead of their feature. */
  answer<T>(message: Message<T>, answer: (player: Player | null, request: T) => void, times = 1): void {
    this.answers.set(message.id, { answer: (player, payload) => answer(player, message.read(payload)), times })
  }

  /** Leaves requests of a type unanswered until `restore` is called. */
  ignore(message: Message<unknown>): void {
    this.answers.set(message.id, { answer: () => {}, times: Number.POSITIVE_INFINITY })
  }

  restore(message: Message<unknown>): void {
    this.answers.delete(message.id)
  }

  /** All stored requests of a type, the oldest first. */
  received<T>(message: Message<T>): T[] {
    return this.journal.filter(request => request.id === message.id).map(request => message.read(new ByteBuffer(request.payload)))
  }

  /** Resolves with the next request of a type, after it was answered. */
  next<T>(message: Message<T>): Promise<T> {
    return new Promise(resolve => {
      this.waiting.push({ id: message.id, got: ({ payload }) => resolve(message.read(new ByteBuffer(payload))) })
    })
  }

  /** Stores a request, and returns true if the script has answered it. */
  take(received: Received): boolean {
    this.journal.push(received)
    if (this.journal.length > JOURNAL_LENGTH) this.journal.shift()
    for (const { id, got } of this.waiting) if (id === received.id) queueMicrotask(() => got(received))
    this.waiting = this.waiting.filter(({ id }) => id !== received.id)
    const scripted = this.answers.get(received.id)
    if (!scripted) return false
    if (--scripted.times === 0) this.answers.delete(received.id)
    scripted.answer(received.player, new ByteBuffer(received.payload))
    return true
  }
}
