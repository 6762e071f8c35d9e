import { request as ask, type IncomingMessage, type ServerResponse } from 'node:http'
import { connect, type Socket } from 'node:net'

// Forwards requests in tests, for servers that answer only some of them themselves.

/** Hands a request on to the servers at this port. `take` gets their answer; by default the browser gets it as it is. */
export function handOn(request: IncomingMessage, response: ServerResponse, port: number, take = pass): void {
  const { method, url: path, headers } = request
  const onward = ask({ host: 'localhost', port, method, path, headers }, answer => take(answer, response))
  onward.on('error', () => response.destroy())
  request.pipe(onward)
}

function pass(answer: IncomingMessage, response: ServerResponse): void {
  response.writeHead(answer.statusCode!, answer.headers)
  answer.pipe(response)
}

/** Connects a browser's socket to the game server at this port, and answers the other end. */
export function connectOn({ method, url, rawHeaders }: IncomingMessage, socket: Socket, port: number): Socket {
  const game = connect(port, 'localhost')
  const lines = rawHeaders.map((text, i) => (i % 2 ? `${text}\r\n` : `${text}: `))
  game.write(`${method} ${url} HTTP/1.1\r\n${lines.join('')}\r\n`)
  game.pipe(socket).pipe(game)
  game.on('error', () => socket.destroy())
  socket.on('error', () => game.destroy())
  return game
}
