import type { SocketListener, Sockets } from '#engine/services'
import type { GameServer } from './gameServer'

/**
 * Connects a client of the same process without a network: what is sent arrives as soon as the sender is done. What the
 * client sends while `isDead` holds is lost.
 */
export const directSockets = (server: GameServer, isDead = () => false): Sockets => ({
  connect(_url, listener) {
    let heard: SocketListener | null = listener
    let open = false
    const closed = () =>
      queueMicrotask(() => {
        heard?.close()
        heard = null
      })
    const link = server.accept({
      send: data => queueMicrotask(() => heard?.message(data)),
      close: closed,
    })
    queueMicrotask(() => {
      open = true
      heard?.open()
    })
    return {
      send(data) {
        const copy = data.slice()
        if (open && !isDead()) queueMicrotask(() => link.receive(copy))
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
