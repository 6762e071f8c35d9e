import { createReadStream, readFileSync, statSync } from 'node:fs'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { Socket } from 'node:net'
import { extname, join } from 'node:path'
import { type Listening, open } from '#server/web/webServer'
import { connectOn, handOn } from './forward'

// Serves releases as the nginx configuration in docs/production.md does.

const page = readFileSync('docs/production.md', 'utf8')
/** This server does not encrypt, so nothing can be upgraded. */
const POLICY = /Content-Security-Policy "(.+); upgrade-insecure-requests"/.exec(page)![1]
const CHANGING = new RegExp(/location ~ (\^\/\(index\S+)/.exec(page)![1])
const TYPES: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript', '.json': 'application/json' }

export class ReleaseServer {
  /** The folders of the present release and of the one before it. */
  current = ''
  before = ''
  private web: Listening | null = null

  /** Web services and game server answer at a port of their own. */
  constructor(private readonly services: number) {}

  async start(): Promise<string> {
    const server = createServer((request, response) => this.answer(request, response))
    server.on('upgrade', (request, socket) => connectOn(request, socket as Socket, this.services))
    this.web = await open(server, '127.0.0.1', 0)
    return `http://localhost:${this.web.port}/`
  }

  stop = () => this.web?.close()

  private answer(request: IncomingMessage, response: ServerResponse): void {
    const { pathname } = new URL(request.url!, 'http://server')
    if (/^\/(api|game)\//.test(pathname)) {
      handOn(request, response, this.services)
      return
    }
    const changes = CHANGING.test(pathname)
    const name = pathname === '/' ? 'index.html' : pathname
    const file = (changes ? [this.current] : [this.current, this.before])
      .map(folder => join(folder, name))
      .find(path => statSync(path, { throwIfNoEntry: false })?.isFile())
    if (!file) {
      response.writeHead(404).end()
      return
    }
    response.writeHead(200, {
      'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
      'Cache-Control': changes ? 'no-cache' : 'public, max-age=31536000, immutable',
      ...(changes && { 'Content-Security-Policy': POLICY }),
    })
    createReadStream(file).pipe(response)
  }
}
