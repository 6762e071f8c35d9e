import type { SocketListener, Sockets } from '#engine/services'
import type { GameServer } from './gameServer'

/** A simulated connection, which tests can interrupt. */
export interface Line {
  /** While true, messages of the client are lost, and new connections are never answered. */
  isDead: boolean
  /** Passes the server's messages to the client, in order. */
  deliver(arrival: () => void): void
}

const WORKING_LINE: Line = { isDead: false, deliver: arrival => queueMicrotask(arrival) }

/** Connects a client in the same process without a network. Messages arrive as soon as the sender has finished. */
export const directSockets = (server: GameServer, line = WORKING_LINE): Sockets => ({
  connect(_url, listener) {
    if (line.isDead) return { send() {}, close() {}, detach() {} }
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
        link.onClosed()
        closed()
      },
      detach() {
        heard = null
      },
    }
  },
})
