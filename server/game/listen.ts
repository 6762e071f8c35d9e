import type { Server } from 'node:http'
import { WebSocketServer } from 'ws'
import { browserOf, isFromOtherSite } from '../web/http'
import type { GameServer } from './gameServer'
import type { Player } from './player'

/** Bytes of a socket message: the client sends one frame in each, and a frame's length has 16 bits. */
const LONGEST_MESSAGE = 2 + 65535
/** Bytes in the send buffer at which a client that does not read is disconnected. A log-in takes less than a tenth. */
const MOST_UNREAD = 4 * 1024 * 1024
/** Milliseconds without a message or pong after which a connection is closed. Before a log-in, neither extends them. */
const SILENCE = 30_000

/** Accepts WebSocket clients at the address of the web services. Returns the function that stops it. */
export function listen(game: GameServer, http: Server): () => void {
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: LONGEST_MESSAGE,
    perMessageDeflate: false,
    // One message of a client per turn of the event loop, so that others are answered in between.
    allowSynchronousEvents: false,
  })
  http.on('upgrade', (request, socket, head) => {
    // The web server no longer handles errors of this socket, and an unhandled one would end the process.
    socket.on('error', () => socket.destroy())
    // Only the development server's page names a subprotocol. If that server runs, it has a listener of its own.
    const isForTools = request.headers['sec-websocket-protocol'] !== undefined
    if (isForTools && http.listenerCount('upgrade') > 1) return
    if (isForTools || isFromOtherSite(request)) socket.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n')
    else sockets.handleUpgrade(request, socket, head, webSocket => sockets.emit('connection', webSocket, request))
  })
  sockets.on('connection', (socket, request) => {
    const browser = browserOf(request)
    function send(data: Uint8Array): void {
      socket.send(data)
      if (socket.bufferedAmount > MOST_UNREAD) socket.terminate()
    }
    // Messages leave at the end of the turn, when the save file has what they tell.
    const link = game.accept({
      send: data => queueMicrotask(() => send(data)),
      close: () => queueMicrotask(() => socket.terminate()),
      browser,
    })
    const end = setTimeout(() => link.close(), SILENCE)
    const stay = () => link.player && end.refresh()
    socket.on('pong', stay)
    socket.on('message', (data, binary) => {
      if (binary) link.receive(data as Buffer)
      stay()
      // Every log-in gets an answer, even if it is refused. This client has sent something else first.
      if (link.sent === 0) link.close()
    })
    socket.on('close', () => {
      clearTimeout(end)
      link.onClosed()
    })
    socket.on('error', error => game.log(`connection: ${error.message}`))
  })
  // A hidden page sends no heartbeats, but its browser answers pings.
  const pinging = setInterval(() => {
    for (const socket of sockets.clients) socket.ping()
  }, SILENCE / 3)
  /** Players whose one-second tick is still to run, one per turn of the event loop, so that requests are answered in between. */
  let due: Player[] = []
  function tickNext(): void {
    const player = due.pop()
    if (!player) return
    game.tick([player])
    setImmediate(tickNext)
  }
  const ticking = setInterval(() => {
    if (due.length > 0) return
    due = game.online
    tickNext()
  }, 1000)
  return () => {
    clearInterval(ticking)
    clearInterval(pinging)
    for (const socket of sockets.clients) socket.terminate()
    sockets.close()
  }
}
