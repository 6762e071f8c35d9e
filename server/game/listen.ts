import type { Server } from 'node:http'
import { WebSocketServer } from 'ws'
import { browserOf, isFromOtherSite } from '../web/http'
import type { GameServer } from './gameServer'
import type { Player } from './player'

/** Maximum length of a socket message: the client sends one frame in each, and a frame's length has 16 bits. */
const MOST = 2 + 65535
/** Bytes that may wait for a client that does not read. A log-in takes less than a tenth of it. */
const MOST_UNREAD = 4 * 1024 * 1024
/** Milliseconds until a silent connection ends: after the last sign of a player, or after its beginning if nobody logs in. */
const SILENCE = 30_000

/** Accepts WebSocket clients at the address of the web services. Returns the function that stops it. */
export function listen(game: GameServer, http: Server): () => void {
  // Other clients get their turn between two messages of one.
  const sockets = new WebSocketServer({
    noServer: true,
    maxPayload: MOST,
    perMessageDeflate: false,
    allowSynchronousEvents: false,
  })
  http.on('upgrade', (request, socket, head) => {
    // From now on the web server no longer handles errors of this socket, and an unhandled error would end the process.
    socket.on('error', () => socket.destroy())
    // Connections with a protocol name belong to the development tools, if these are running.
    const isForTools = request.headers['sec-websocket-protocol'] !== undefined
    if (isForTools && http.listenerCount('upgrade') > 1) return
    if (isForTools || isFromOtherSite(request)) socket.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n')
    else sockets.handleUpgrade(request, socket, head, one => sockets.emit('connection', one, request))
  })
  sockets.on('connection', (socket, request) => {
    const browser = browserOf(request)
    function send(data: Uint8Array): void {
      socket.send(data)
      if (socket.bufferedAmount > MOST_UNREAD) socket.terminate()
    }
    const link = game.accept({ send, close: () => socket.terminate(), browser })
    const end = setTimeout(() => link.close(), SILENCE)
    const stay = () => link.player && end.refresh()
    socket.on('pong', stay)
    socket.on('message', (data, binary) => {
      if (binary) link.receive(data as Buffer)
      stay()
      // A log-in would have been answered, also one that is refused.
      if (link.sent === 0) link.close()
    })
    socket.on('close', () => {
      clearTimeout(end)
      link.closeNow()
    })
    socket.on('error', error => game.log(`connection: ${error.message}`))
  })
  // A hidden page sends no heartbeats, but its browser answers pings.
  const asking = setInterval(() => {
    for (const socket of sockets.clients) socket.ping()
  }, SILENCE / 3)
  /** For whom the present second has still to pass: everybody gets answers between two of them. */
  let due: Player[] = []
  function tickNext(): void {
    const player = due.pop()
    if (!player) return
    game.tick([player])
    setImmediate(tickNext)
  }
  const second = setInterval(() => {
    if (due.length > 0) return
    due = game.online
    tickNext()
  }, 1000)
  return () => {
    clearInterval(second)
    clearInterval(asking)
    for (const socket of sockets.clients) socket.terminate()
    sockets.close()
  }
}
