import type { IncomingMessage, RequestListener, Server, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { type Api, apiRoutes } from './api'
import { runCommand } from './commands'
import { files } from './files'
import { type Handler, isFromOtherSite } from './http'

export interface WebOptions extends Api {
  /** The folder that holds `resources`. */
  pack: string
  /** Handles all other paths: the built client, or the dev server's. */
  client?: (request: IncomingMessage, response: ServerResponse, next: () => void) => void
}

/** All web services of the game, its resources and its page, at one address. */
export function webServer(options: WebOptions): RequestListener {
  const routes: Record<string, Handler> = apiRoutes(options)
  const resources = files(join(options.pack, 'resources'))

  return async (request, response) => {
    const address = request.url?.replace(/\?.*/s, '')
    try {
      await answer(request, response)
    } catch (error) {
      options.game.log(`${request.method} ${address} failed: ${error}`)
      if (!response.headersSent) response.writeHead(500)
      response.end()
    }
  }

  function answer(request: IncomingMessage, response: ServerResponse): unknown {
    // Joined instead of resolved, since "//" at the start would be read as a host name.
    const { pathname, searchParams } = new URL(`http://server${request.url?.startsWith('/') ? request.url : '/'}`)
    // Two addresses contain the name of the SDK. All names get the same answer.
    const path = pathname.replace(/^(\/game(?:\/api)?\/(?:login|pay))_\w*\.php$/, '$1.php')
    const route = routes[`${request.method} ${path}`]
    const missing = () => void response.writeHead(404).end()
    if (path.startsWith('/dev/')) return runCommand(options.game, path.slice(5), request, response, searchParams)
    if (route) return isFromOtherSite(request) ? response.writeHead(403).end() : route(request, response, searchParams)
    if (!path.startsWith('/resources/')) return options.client ? options.client(request, response, missing) : missing()
    response.setHeader('Access-Control-Allow-Origin', '*')
    request.url = request.url!.slice('/resources'.length)
    return resources(request, response, missing)
  }
}

export interface Listening {
  port: number
  close(): Promise<void>
}

/** Opens the server at the first free port from `port` on; with 0, the system chooses one. */
export async function open(server: Server, host: string, port: number): Promise<Listening> {
  for (let candidate = port; ; candidate++) {
    try {
      await new Promise<void>((resolve, reject) => {
        server.once('error', reject)
        server.listen(candidate, host, () => {
          server.off('error', reject)
          resolve()
        })
      })
      break
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE' || candidate >= port + 100) throw error
    }
  }
  return {
    port: (server.address() as AddressInfo).port,
    close() {
      server.closeAllConnections()
      return new Promise(resolve => server.close(() => resolve()))
    },
  }
}
