import { open, readFile, stat } from 'node:fs/promises'
import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http'
import { extname, join, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import { stampOf } from '../../content/pack/stamps'

// Delivers a folder like a production web server: compressed, and with caching.

interface FilesOptions {
  /** File for paths without a file name. */
  page?: string
}

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.lh': 'application/json',
  '.atlas': 'application/json',
  '.shader': 'text/plain; charset=utf-8',
  '.webp': 'image/webp',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.glb': 'model/gltf-binary',
  '.mp3': 'audio/mpeg',
  '.TTF': 'font/ttf',
}
/** File types that are compressed. Others, such as pictures, sounds and the font, would hardly get smaller. */
const LOOSE = new Set(['.html', '.js', '.css', '.json', '.lh', '.atlas', '.shader', '.txt', '.glb'])
/** Smaller files are not compressed, since it would not save anything. */
const SMALL = 200
export const isLoose = (file: string, size: number) => LOOSE.has(extname(file)) && size > SMALL

/** Higher qualities would take seconds for the tables alone. */
const BROTLI_QUALITY = 6
const packers: Record<string, (data: Buffer) => Promise<Buffer>> = {
  br: data => promisify(brotliCompress)(data, { params: { [constants.BROTLI_PARAM_QUALITY]: BROTLI_QUALITY } }),
  gzip: data => promisify(gzip)(data),
}

/** File names of the client's build contain a hash of the content. */
const HASHED = /^\/assets\/[^/]+-[\w-]{8}\.\w+$/
/** The client asks for a file of the pack by its name and stamp: `tl501.Ab3_.txt`. */
const STAMPED = /\.([\w-]{4})(?=\.\w+$)/
const FOR_GOOD = 'public, max-age=31536000, immutable'

interface Known {
  /** Identifies the version of the file. */
  state: string
  stamp: string
  packed: Map<string, Promise<Buffer>>
}

/** Serves the files of a folder. `missing` is called for all others. */
export function files(folder: string, { page }: FilesOptions = {}) {
  const root = resolve(folder)
  const known = new Map<string, Known>()

  const find = async (path: string) => {
    const file = join(root, path)
    const found = await stat(file).catch(() => null)
    return found?.isFile() ? { file, size: found.size, state: `${found.ino} ${found.mtimeMs} ${found.size}` } : null
  }

  return async (request: IncomingMessage, response: ServerResponse, missing: () => void): Promise<void> => {
    const path = decoded(request.url!.replace(/\?.*/s, ''))
    if (path === null || !join(root, path).startsWith(root + sep) || (request.method !== 'GET' && request.method !== 'HEAD')) {
      missing()
      return
    }
    let found = await find(path)
    const stamp = found ? undefined : STAMPED.exec(path)?.[1]
    if (stamp) found = await find(path.replace(STAMPED, ''))
    else if (page && !extname(path)) found ??= await find(page)
    if (!found) {
      missing()
      return
    }
    const { file, size, state } = found
    let one = known.get(file)
    if (one?.state !== state) {
      one = { state, stamp: stampOf(await readFile(file)), packed: new Map() }
      known.set(file, one)
    }

    // Another version: who asks for it is told, and does not get this one in its place.
    if (stamp && stamp !== one.stamp) {
      missing()
      return
    }

    const kind = extname(file)
    const canBePacked = isLoose(file, size)
    const { range, 'if-range': rangeOf, 'if-none-match': had } = request.headers
    const packing = canBePacked && !range ? packingFor(request) : undefined
    const etag = `"${one.stamp}${size.toString(36)}${packing ?? ''}"`
    const headers: OutgoingHttpHeaders = {
      'Content-Type': types[kind] ?? 'application/octet-stream',
      'Cache-Control': stamp || HASHED.test(path) ? FOR_GOOD : 'no-cache',
      ETag: etag,
      ...(canBePacked && { Vary: 'Accept-Encoding' }),
    }
    if (had?.includes(etag)) {
      response.writeHead(304, headers).end()
      return
    }
    headers[packing ? 'Content-Encoding' : 'Accept-Ranges'] = packing ?? 'bytes'
    const part = range && (!rangeOf || rangeOf === etag) ? partOf(range, size) : undefined
    if (part === null) {
      response.writeHead(416, { ...headers, 'Content-Range': `bytes */${size}` }).end()
      return
    }
    // Read before the headers are set, since the file's cache headers would also apply to an error.
    const data = packing ? await packedBy(packing, file, one) : await (part ? readPart(file, part) : readFile(file))
    if (part) headers['Content-Range'] = `bytes ${part.first}-${part.last}/${size}`
    response.writeHead(part ? 206 : 200, { ...headers, 'Content-Length': data.length })
    response.end(request.method === 'HEAD' ? undefined : data)
  }
}

/** Compresses a file once, even for several requests at the same time. An error is not stored. */
function packedBy(packing: string, file: string, { packed }: Known): Promise<Buffer> {
  let data = packed.get(packing)
  if (!data) {
    data = readFile(file).then(packers[packing])
    data.catch(() => packed.delete(packing))
    packed.set(packing, data)
  }
  return data
}

function decoded(address: string): string | null {
  try {
    const path = decodeURIComponent(address)
    return path.includes('\0') ? null : path
  } catch {
    return null
  }
}

/** The best compression that the client accepts. */
function packingFor({ headers }: IncomingMessage): string | undefined {
  const taken = String(headers['accept-encoding'] ?? '')
    .split(',')
    .filter(one => !/;\s*q=0(\.0*)?\s*$/.test(one))
    .map(one => one.split(';')[0].trim())
  return Object.keys(packers).find(name => taken.includes(name))
}

interface Part {
  first: number
  last: number
}

async function readPart(path: string, { first, last }: Part): Promise<Buffer> {
  const file = await open(path)
  try {
    const length = last - first + 1
    const { buffer, bytesRead } = await file.read(Buffer.alloc(length), 0, length, first)
    return buffer.subarray(0, bytesRead)
  } finally {
    await file.close()
  }
}

/** The range of bytes that is requested: undefined for the whole file, null if the file has no such range. */
function partOf(range: string, size: number): Part | null | undefined {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? []
  if (from === undefined || (from === '' && to === '')) return undefined
  const first = from === '' ? Math.max(0, size - Number(to)) : Number(from)
  const last = from === '' || to === '' ? size - 1 : Math.min(Number(to), size - 1)
  return first <= last ? { first, last } : null
}
