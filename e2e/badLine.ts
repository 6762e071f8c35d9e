import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { Socket } from 'node:net'
import { buffer } from 'node:stream/consumers'
import { type Listening, open } from '#server/web/webServer'
import { connectOn, handOn } from './forward'

const PORTAL = '<!doctype html><title>Wi-Fi</title><p>Please log in to the Wi-Fi of this hotel.'

interface Whole {
  status: number
  headers: IncomingMessage['headers']
  body: Buffer
}

/**
 * Ways to spoil the answer to a request. If the answer stops early, its connection stays open and silent. If nothing of it is
 * missing, it must end all the same: the browser would use the connection again, also for the tests' own scripts.
 */
const spoil = {
  refused: response => response.destroy(),
  silent() {},
  unavailable: response => response.writeHead(503).end(),
  missing: response => response.writeHead(404).end(),
  portal: response => response.writeHead(200, { 'Content-Type': 'text/html' }).end(PORTAL),
  async headersOnly(response, ask) {
    const { status, headers, body } = await ask()
    response.writeHead(status, headers).flushHeaders()
    if (body.length === 0) response.end()
  },
  async stuck(response, ask) {
    const { status, headers, body } = await ask()
    const part = half(body)
    response.writeHead(status, headers).write(part)
    if (part === body) response.end()
  },
  async cut(response, ask) {
    const { status, headers, body } = await ask()
    response.writeHead(status, headers).write(half(body), () => response.socket?.destroySoon())
  },
  /** Sends half of the file, with a length that fits. The browser takes this for the whole file, and keeps it for as long. */
  async short(response, ask) {
    const { status, headers, body } = await ask()
    const part = half(body)
    response.writeHead(status, { ...headers, 'content-length': part.length }).end(part)
  },
} satisfies Record<string, (response: ServerResponse, ask: () => Promise<Whole>) => unknown>

/** Bytes of one packet, which come together or not at all. */
const PACKET = 1400
const half = (body: Buffer) => (body.length > PACKET ? body.subarray(0, body.length >> 1) : body)

export const FILE_FAULTS = Object.keys(spoil) as (keyof typeof spoil)[]
export const SOCKET_FAULTS = ['dead', 'silent'] as const

export interface Fault {
  /** What happens to requests whose paths are like this. */
  readonly files?: { readonly like: RegExp; readonly are: keyof typeof spoil }
  /** What happens to the connection with the game server, and to new ones. */
  readonly sockets?: (typeof SOCKET_FAULTS)[number]
}

/** Files that no fault hits: the page itself, without which no game could help the player, and scripts of the tests. */
const SPARED = /^\/$|^\/assets\/(nodePaths|gaps)-/

/** The line between a browser and the servers, which breaks in the ways of trains, lifts and hotels. */
export class BadLine {
  url = ''
  /** What the last fault has hit. */
  readonly hits: string[] = []
  #fault: Fault = {}
  #web: Listening | null = null
  /** Both ends of each connection with the game server, or the browser's alone. */
  readonly #sockets = new Set<readonly Socket[]>()

  /** `servers` is the port of the game's servers. */
  constructor(private readonly servers: number) {}

  async start(): Promise<void> {
    const server = createServer((request, response) => this.#answer(request, response))
    server.on('upgrade', (request, socket) => this.#connect(request, socket as Socket))
    this.#web = await open(server, '127.0.0.1', 0)
    this.url = `http://localhost:${this.#web.port}/`
  }

  async stop(): Promise<void> {
    for (const ends of this.#sockets) for (const end of ends) end.destroy()
    await this.#web?.close()
  }

  /** Breaks the line until `heal` is called. */
  break(fault: Fault): void {
    this.hits.length = 0
    this.#fault = fault
    if (!fault.sockets) return
    if (this.#sockets.size > 0) this.hits.push('socket')
    for (const ends of this.#sockets)
      for (const end of ends) {
        if (fault.sockets === 'dead') end.destroy()
        // Nothing gets through any more, but neither end is told.
        else end.unpipe().resume()
      }
  }

  /** New requests and connections get through. Silent ones stay silent. */
  heal(): void {
    this.#fault = {}
  }

  #answer(request: IncomingMessage, response: ServerResponse): void {
    const { files } = this.#fault
    const { pathname } = new URL(request.url!, this.url)
    if (!files?.like.test(pathname) || SPARED.test(pathname)) {
      handOn(request, response, this.servers)
      return
    }
    this.hits.push(pathname)
    const ask = () =>
      new Promise<Whole>((resolve, fail) =>
        handOn(request, response, this.servers, answer => {
          const { 'transfer-encoding': _, ...headers } = answer.headers
          const whole = (body: Buffer) =>
            resolve({ status: answer.statusCode!, headers: { ...headers, 'content-length': `${body.length}` }, body })
          buffer(answer).then(whole, fail)
        }),
      )
    spoil[files.are](response, ask)
  }

  #connect(request: IncomingMessage, browser: Socket): void {
    const { sockets } = this.#fault
    const ends = sockets ? [browser] : [browser, connectOn(request, browser, this.servers)]
    this.#sockets.add(ends)
    browser.on('error', () => {}).on('close', () => this.#sockets.delete(ends))
    if (!sockets) return
    this.hits.push('socket')
    if (sockets === 'dead') browser.destroy()
  }
}
