import { ByteBuffer, MalformedError } from '#core/binary/byteBuffer'
import type { Message } from '#core/binary/layout'
import { AccountDisconnectMessage } from '#net/messages'
import type { GameServer } from './gameServer'
import type { Player } from './player'
import { cutFrames, type Frame, writeFrame } from './wire'

/** What carries the bytes: a WebSocket, or an object of a test. */
export interface Transport {
  send(data: Uint8Array): void
  close(): void
  /** Id of the client's browser, see `browserOf`. */
  readonly browser?: string
}

/** Reasons for disconnecting a client. */
export const Kick = { OtherLogin: 1, Restart: 2, ServerList: 3, Exit: 4, Maintenance: 7 } as const

/** Milliseconds that a kicked client has to close the connection itself. It shows the reason only if it does so. */
const PATIENCE = 5000

/** Most requests in a socket message: each can be a fight, and other players wait for all. The game's client sends one. */
const MOST_FRAMES = 5

/** Bytes at which a batch is split: on a slow line, a whole log-in in one message would arrive after the client's time limit. */
const PIECE = 4096

/** The connection of one client. */
export class Link {
  player: Player | null = null
  /** Whether the client has certainly received the answer to its log-in, see `Feature.arrived`. */
  isConfirmed = false
  /** Number of sent messages. */
  sent = 0
  /** The red-dot pairs that were last sent. */
  redDots = new Map<number, number>()
  private closed = false
  private readonly out = new ByteBuffer()
  private batching = false
  private readonly delayed: Uint8Array[] = []

  constructor(
    private readonly server: GameServer,
    private readonly transport: Transport,
  ) {}

  /** Sends a message at once, or during a `batch` together with its other messages. */
  send<T>(message: Message<T>, value: T): void {
    if (this.closed) return
    writeFrame(this.out, message, value)
    this.sent++
    this.server.sent++
    if (!this.batching || this.out.length >= PIECE) this.flush()
  }

  receive(data: Uint8Array): void {
    if (this.closed) return
    const frames = cutFrames(data)
    if (!frames || frames.length > MOST_FRAMES) {
      this.server.log(`dropped ${data.length} bytes that are ${frames ? `${frames.length} requests at once` : 'no frames'}`)
      return
    }
    this.batch(() => {
      for (const frame of frames) this.answer(frame)
    })
  }

  batch<T>(work: () => T): T {
    const outermost = !this.batching
    this.batching = true
    try {
      return work()
    } finally {
      if (outermost) {
        this.batching = false
        this.flush()
      }
    }
  }

  /** Closes the connection at once, after sending the messages that wait. */
  close(): void {
    this.flush()
    this.onClosed()
    this.transport.close()
  }

  /** Binds the connection to the role that the client has logged in with. */
  logIn(player: Player): void {
    if (this.player !== player) this.release()
    this.player = player
    this.isConfirmed = false
    this.redDots.clear()
    player.link = this
    player.browser = this.transport.browser
  }

  /** Disconnects the client with a reason. */
  kick(reason: number): void {
    this.send(AccountDisconnectMessage, { loginOutType: reason })
    this.release()
    setTimeout(() => this.close(), PATIENCE).unref()
  }

  /** Called when either side has closed the connection. The player is offline from then on. */
  onClosed(): void {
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
    // Each timer sends the oldest message, so a shorter delay set later does not change the order.
    this.delayed.push(data)
    setTimeout(() => this.transport.send(this.delayed.shift()!), delay)
  }
}
