import { ByteBuffer, MalformedError } from '#core/binary/byteBuffer'
import type { Message } from '#core/binary/layout'
import { AccountDisconnectMessage } from '#net/messages'
import type { GameServer } from './gameServer'
import type { Player } from './player'
import { cutFrames, type Frame, writeFrame } from './wire'

/** What carries the bytes: a WebSocket, or a test's own hands. */
export interface Transport {
  send(data: Uint8Array): void
  close(): void
}

/** Why a client is sent away. */
export const Kick = { OtherLogin: 1, Restart: 2, ServerList: 3, Exit: 4, Maintenance: 7 } as const

/** A client that was told to leave closes the connection itself: only then does it show why. */
const PATIENCE = 5000

/** One client's connection, from its first byte to its last. */
export class Link {
  player: Player | null = null
  /** How many messages were sent. */
  sent = 0
  /** The red-dot pairs that the client has heard. */
  redDots = new Map<number, number>()
  private closed = false
  private readonly out = new ByteBuffer()
  private answering = false
  private readonly delayed: Uint8Array[] = []

  constructor(
    private readonly server: GameServer,
    private readonly transport: Transport,
  ) {}

  /** All that is sent while one socket message is answered leaves as one. */
  send<T>(message: Message<T>, value: T): void {
    if (this.closed) return
    writeFrame(this.out, message, value)
    this.sent++
    if (!this.answering) this.flush()
  }

  receive(data: Uint8Array): void {
    if (this.closed) return
    const frames = cutFrames(data)
    if (!frames) {
      this.server.log(`dropped ${data.length} bytes that are no frames`)
      return
    }
    this.batch(() => {
      for (const frame of frames) this.answer(frame)
    })
  }

  batch<T>(work: () => T): T {
    const outermost = !this.answering
    this.answering = true
    try {
      return work()
    } finally {
      if (outermost) {
        this.answering = false
        this.flush()
      }
    }
  }

  /** Cuts the connection at once; what was said before still leaves. */
  close(): void {
    this.flush()
    this.closeNow()
    this.transport.close()
  }

  /** Sends the client away with a reason. */
  kick(reason: number): void {
    this.send(AccountDisconnectMessage, { loginOutType: reason })
    this.release()
    setTimeout(() => this.close(), PATIENCE).unref()
  }

  /** The other side has gone. */
  closeNow(): void {
    if (this.closed) return
    this.closed = true
    this.release()
  }

  private release(): void {
    if (this.player?.link === this) this.player.link = null
    this.player = null
  }

  private answer({ id, payload }: Frame): void {
    try {
      this.server.answer(this, id, new ByteBuffer(payload))
    } catch (error) {
      const reason = error instanceof MalformedError ? error.message : error instanceof Error ? error.stack : String(error)
      this.server.log(`request ${id} of ${this.player?.account ?? 'a stranger'} failed: ${reason}`)
    }
  }

  private flush(): void {
    if (this.out.length === 0) return
    const data = this.out.toBytes().slice()
    this.out.clear()
    const { delay } = this.server.script
    if (delay === 0 && this.delayed.length === 0) {
      this.transport.send(data)
      return
    }
    // Each timer sends the oldest, so a shorter delay later on changes no order.
    this.delayed.push(data)
    setTimeout(() => this.transport.send(this.delayed.shift()!), delay)
  }
}
