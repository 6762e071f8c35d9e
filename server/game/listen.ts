import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { WebSocketServer } from 'ws'
import type { GameServer } from './gameServer'

/** The client sends one frame per message, and a frame's length has 16 bits. */
const MOST = 2 + 65535

export interface Listening {
  port: number
  close(): Promise<void>
}

/** Opens the game server to WebSocket clients. */
export async function listen(server: GameServer, host: string, port: number): Promise<Listening> {
  const http = createServer((_, response) => response.writeHead(426).end())
  const sockets = new WebSocketServer({ server: http, maxPayload: MOST, perMessageDeflate: false })
  sockets.on('connection', socket => {
    const link = server.accept({ send: data => socket.send(data), close: () => socket.terminate() })
    socket.on('message', (data, binary) => {
      if (binary) link.receive(data as Buffer)
    })
    socket.on('close', () => link.closeNow())
    socket.on('error', error => server.log(`connection: ${error.message}`))
  })
  sockets.on('error', () => {}) // The HTTP server reports the same.
  const second = setInterval(() => server.tick(), 1000)
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject)
    http.listen(port, host, resolve)
  }).catch(error => {
    clearInterval(second)
    throw error
  })
  return {
    port: (http.address() as AddressInfo).port,
    close() {
      clearInterval(second)
      for (const socket of sockets.clients) socket.terminate()
      sockets.close()
      return new Promise(resolve => http.close(() => resolve()))
    },
  }
}
