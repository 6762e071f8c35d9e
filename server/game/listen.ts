import type { Server } from 'node:http'
import { WebSocketServer } from 'ws'
import type { GameServer } from './gameServer'

/** The client sends one frame per message, and a frame's length has 16 bits. */
const MOST = 2 + 65535

/** Opens the game server to WebSocket clients at the address of the web services. Answers how to close it. */
export function listen(game: GameServer, http: Server): () => void {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MOST, perMessageDeflate: false })
  http.on('upgrade', (request, socket, head) => {
    // Connections that name a protocol are the development tools' own.
    if (request.headers['sec-websocket-protocol']) return
    sockets.handleUpgrade(request, socket, head, one => sockets.emit('connection', one))
  })
  sockets.on('connection', socket => {
    const link = game.accept({ send: data => socket.send(data), close: () => socket.terminate() })
    socket.on('message', (data, binary) => {
      if (binary) link.receive(data as Buffer)
    })
    socket.on('close', () => link.closeNow())
    socket.on('error', error => game.log(`connection: ${error.message}`))
  })
  const second = setInterval(() => game.tick(), 1000)
  return () => {
    clearInterval(second)
    for (const socket of sockets.clients) socket.terminate()
    sockets.close()
  }
}
