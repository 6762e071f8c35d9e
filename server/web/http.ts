import type { IncomingMessage, ServerResponse } from 'node:http'

export type Handler = (request: IncomingMessage, response: ServerResponse, query: URLSearchParams) => unknown

/** The address that the client has used, for links in the answers. The client may run on another machine. */
export function hostOf(request: IncomingMessage): string {
  const host = request.headers.host ?? ''
  return /^[\w.-]+(:\d+)?$/.test(host) ? host : 'localhost'
}

/** Browsers send the site of the page that makes the request; other programs send none. */
export function isFromOtherSite({ headers }: IncomingMessage): boolean {
  const { origin, host } = headers
  return origin !== undefined && origin !== `http://${host}` && origin !== `https://${host}`
}

/** The mark of the browser that asks, by which its requests and its sockets are known to come from the same one. */
export const browserOf = ({ headers }: IncomingMessage): string | undefined =>
  /(?:^|; )browser=([0-9a-f]{32})(?:;|$)/.exec(headers.cookie ?? '')?.[1]

/** Gives the browser its mark, with the answer to the first request of a start. */
export function markBrowser(request: IncomingMessage, response: ServerResponse): void {
  const mark = browserOf(request) ?? crypto.randomUUID().replaceAll('-', '')
  response.setHeader('Set-Cookie', `browser=${mark}; Path=/; HttpOnly; SameSite=Strict`)
}

export function sendJson(response: ServerResponse, value: unknown, status = 200): void {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' })
  response.end(JSON.stringify(value))
}

const LONGEST_BODY = 64 * 1024

/** The whole body, or null if it is too long. It is read to its end all the same, or the connection could take no other request. */
export async function readBody(request: IncomingMessage): Promise<string | null> {
  const parts: Buffer[] = []
  let size = 0
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length
    if (size <= LONGEST_BODY) parts.push(part)
  }
  return size <= LONGEST_BODY ? Buffer.concat(parts).toString('utf8') : null
}
