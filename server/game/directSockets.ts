import type { SocketListener, Sockets } from '#engine/services'
import type { GameServer } from './gameServer'

/** What a test can do to the line. */
export interface Line {
  /** What the client sends meanwhile is lost. */
  isDead: boolean
  /** Hands the client what comes from the server, in order. */
  deliver(arrival: () => void): void
}

const SOUND_LINE: Line = { isDead: false, deliver: arrival => queueMicrotask(arrival) }

/** Connects a client of the same process without a network: what is sent arrives as soon as the sender is done. */
export const directSockets = (server: GameServer, line = SOUND_LINE): Sockets => ({
  connect(_url, listener) {
    let heard: SocketListener | null = listener
    let open = false
    const closed = () =>
      line.deliver(() => {
        heard?.close()
        heard = null
      })
    const link = server.accept({
      send: data => line.deliver(() => heard?.message(data)),
      close: closed,
    })
    queueMicrotask(() => {
      open = true
      heard?.open()
    })
    return {
      send(data) {
        const copy = data.slice()
        if (open && !line.isDead) queueMicrotask(() => link.receive(copy))
      },
      close() {
        link.closeNow()
        closed()
      },
      detach() {
        heard = null
      },
    }
  },
})
