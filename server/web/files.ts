import { readFile, stat } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import { stampOf } from '#content/pack/stamps'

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

interface Version {
  file: string
  size: number
  /** Inode, time and size of the file, by which a new version is noticed. */
  state: string
  stamp: string
  packed: Map<string, Promise<Buffer>>
}

/** Serves the files of a folder. `missing` is called for all others. */
export function files(folder: string, { page }: FilesOptions = {}) {
  const root = resolve(folder)
  const versions = new Map<string, Version>()

  async function find(path: string): Promise<Version | null> {
    const file = join(root, path)
    const stats = await stat(file).catch(() => null)
    if (!stats?.isFile()) return null
    const { ino, mtimeMs, size } = stats
    const state = `${ino} ${mtimeMs} ${size}`
    const last = versions.get(file)
    if (last?.state === state) return last
    const version = { file, size, state, stamp: stampOf(await readFile(file)), packed: new Map() }
    versions.set(file, version)
    return version
  }

  return async (request: IncomingMessage, response: ServerResponse, missing: () => void): Promise<void> => {
    const path = decoded(request.url!.replace(/\?.*/s, ''))
    if (path === null || !join(root, path).startsWith(root + sep) || !['GET', 'HEAD'].includes(request.method!)) return missing()
    let version = await find(path)
    const stamp = version ? undefined : STAMPED.exec(path)?.[1]
    if (stamp) version = await find(path.replace(STAMPED, ''))
    else if (page && !extname(path)) version ??= await find(page)
    // A client that asks for another version is told that it is missing, and does not get this one in its place.
    if (!version || (stamp && stamp !== version.stamp)) return missing()
    await send(request, response, version, stamp !== undefined || HASHED.test(path))
  }
}

async function send(request: IncomingMessage, response: ServerResponse, version: Version, isForGood: boolean): Promise<void> {
  const { status, headers, packing, part } = headingOf(request, version, isForGood)
  if (status >= 300) {
    response.writeHead(status, headers).end()
    return
  }
  // Read before the headers are set, since the file's cache headers would also apply to an error.
  const whole = await (packing ? packedBy(packing, version) : readFile(version.file))
  const data = part ? whole.subarray(part.first, part.last + 1) : whole
  response.writeHead(status, { ...headers, 'Content-Length': data.length })
  response.end(request.method === 'HEAD' ? undefined : data)
}

/** What an answer says of a file, and what it brings: the whole, packed or not, a part, or nothing. */
function headingOf({ headers }: IncomingMessage, { file, size, stamp }: Version, isForGood: boolean) {
  const { range, 'if-range': rangeOf, 'if-none-match': had } = headers
  const canBePacked = isLoose(file, size)
  const packing = canBePacked && !range ? packingFor(headers['accept-encoding']) : undefined
  const etag = `"${stamp}${size.toString(36)}${packing ?? ''}"`
  const about = {
    'Content-Type': types[extname(file)] ?? 'application/octet-stream',
    'Cache-Control': isForGood ? FOR_GOOD : 'no-cache',
    ETag: etag,
    ...(canBePacked && { Vary: 'Accept-Encoding' }),
  }
  if (had?.includes(etag)) return { status: 304, headers: about }
  if (packing) return { status: 200, headers: { ...about, 'Content-Encoding': packing }, packing }
  const part = range && (!rangeOf || rangeOf === etag) ? partOf(range, size) : undefined
  const plain = { ...about, 'Accept-Ranges': 'bytes' }
  if (part === undefined) return { status: 200, headers: plain }
  if (part === null) return { status: 416, headers: { ...plain, 'Content-Range': `bytes */${size}` } }
  return { status: 206, headers: { ...plain, 'Content-Range': `bytes ${part.first}-${part.last}/${size}` }, part }
}

/** Compresses a file once, even for several requests at the same time. An error is not stored. */
function packedBy(packing: string, { file, packed }: Version): Promise<Buffer> {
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
function packingFor(accepted = ''): string | undefined {
  const taken = accepted
    .split(',')
    .filter(encoding => !/;\s*q=0(\.0*)?\s*$/.test(encoding))
    .map(encoding => encoding.split(';')[0].trim())
  return Object.keys(packers).find(name => taken.includes(name))
}

/** The range of bytes that is requested: undefined for the whole file, null if the file has no such range. */
function partOf(range: string, size: number): { first: number; last: number } | null | undefined {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? []
  if (from === undefined || (from === '' && to === '')) return undefined
  const first = from === '' ? Math.max(0, size - Number(to)) : Number(from)
  const last = from === '' || to === '' ? size - 1 : Math.min(Number(to), size - 1)
  return first <= last ? { first, last } : null
}
