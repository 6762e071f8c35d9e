import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { createServer, get, type IncomingHttpHeaders, type Server } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { brotliDecompressSync, gunzipSync } from 'node:zlib'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { stampOf } from '#content/pack/stamps'
import { files } from './files'
import { type Listening, open } from './webServer'

vi.mock('node:fs/promises', async original => {
  const real = await original<typeof import('node:fs/promises')>()
  return { ...real, readFile: vi.fn(real.readFile) }
})

const folder = mkdtempSync(join(tmpdir(), 'files-'))
const table = 'id,name,price\n'.repeat(200)
const stamped = `/table.${stampOf(Buffer.from(table))}.txt`
let server: Server
let web: Listening

beforeAll(async () => {
  mkdirSync(join(folder, 'assets'))
  writeFileSync(join(folder, 'index.html'), '<!doctype html>')
  writeFileSync(join(folder, 'assets/main-abcd1234.js'), table)
  writeFileSync(join(folder, 'table.txt'), table)
  writeFileSync(join(folder, 'song.mp3'), '0123456789')
  const serve = files(folder, { page: 'index.html' })
  server = createServer((request, response) =>
    serve(request, response, () => response.writeHead(404).end('none')).catch(() => response.writeHead(500).end()),
  )
  web = await open(server, '127.0.0.1', 0)
})
afterAll(async () => {
  await web.close()
  rmSync(folder, { recursive: true })
})

/** The bytes as they come, which fetch would unpack. */
const ask = (path: string, headers: Record<string, string> = {}, method = 'GET') =>
  new Promise<{ status: number; headers: IncomingHttpHeaders; body: Buffer }>((resolve, reject) => {
    get({ host: '127.0.0.1', port: web.port, path, headers, method }, async response => {
      const parts: Buffer[] = []
      for await (const part of response) parts.push(part)
      resolve({ status: response.statusCode!, headers: response.headers, body: Buffer.concat(parts) })
    }).on('error', reject)
  })

test('a file is packed for those who take it, and plain for others', async () => {
  const cases: [accepted: string, packing: string | undefined, unpack: (data: Buffer) => Buffer][] = [
    ['gzip, deflate, br', 'br', brotliDecompressSync],
    ['gzip, br;q=0', 'gzip', gunzipSync],
    ['identity', undefined, data => data],
    ['', undefined, data => data],
  ]
  const etags = new Set<string>()
  for (const [accepted, packing, unpack] of cases) {
    const { headers, body } = await ask('/table.txt', { 'Accept-Encoding': accepted })
    expect([accepted, headers['content-encoding'], headers.vary]).toEqual([accepted, packing, 'Accept-Encoding'])
    expect(unpack(body).toString()).toBe(table)
    expect(body.length < table.length / 4).toBe(packing !== undefined)
    etags.add(headers.etag!)
  }
  expect(etags.size).toBe(3)
  // Sounds are packed by their own format.
  expect((await ask('/song.mp3', { 'Accept-Encoding': 'br' })).headers['content-encoding']).toBeUndefined()
})

test('an address with the stamp of the content is kept for good, and leads nowhere once that has changed; any other is asked for again', async () => {
  const kept = async (path: string) => (await ask(path)).headers['cache-control']!.includes('immutable')
  const before = (await ask('/table.txt')).headers.etag!
  expect(await Promise.all([stamped, '/assets/main-abcd1234.js', '/table.txt', '/'].map(kept))).toEqual([
    true,
    true,
    false,
    false,
  ])
  expect((await ask('/table.txt', { 'If-None-Match': before })).status).toBe(304)

  writeFileSync(join(folder, 'table.txt'), `${table}4,key,10\n`)
  expect((await ask(stamped)).status).toBe(404)
  const { status, body } = await ask('/table.txt', { 'If-None-Match': before })
  expect([status, body.toString().endsWith('key,10\n')]).toEqual([200, true])
  writeFileSync(join(folder, 'table.txt'), table)
})

test('a read that fails leaves nothing behind', async () => {
  const packed = { 'Accept-Encoding': 'br' }
  await ask(stamped)
  vi.mocked(readFile).mockRejectedValueOnce(new Error('too many open files'))
  const failed = await ask(stamped, packed)
  expect([failed.status, failed.headers['cache-control'], failed.headers['content-encoding']]).toEqual([
    500,
    undefined,
    undefined,
  ])
  expect(brotliDecompressSync((await ask(stamped, packed)).body).toString()).toBe(table)
})

test('HEAD requests, ranges and missing paths get the right answers', async () => {
  const head = await ask('/song.mp3', {}, 'HEAD')
  expect([head.status, head.headers['content-length'], head.body.length]).toEqual([200, '10', 0])
  const ranges: [range: string, status: number, body: string][] = [
    ['bytes=2-4', 206, '234'],
    ['bytes=7-', 206, '789'],
    ['bytes=-2', 206, '89'],
    ['bytes=8-99', 206, '89'],
    ['bytes=10-', 416, ''],
    ['pages=1-2', 200, '0123456789'],
  ]
  for (const [range, status, text] of ranges) {
    const { status: got, body } = await ask('/song.mp3', { Range: range })
    expect([range, got, body.toString()]).toEqual([range, status, text])
  }
  // A part of another version would not fit to what the client has.
  expect((await ask('/song.mp3', { Range: 'bytes=2-4', 'If-Range': '"older"' })).status).toBe(200)
  // A path without an ending is one of the page's.
  const paths = {
    '/none.js': 404,
    '/assets/none-abcd1234.js': 404,
    '/%': 404,
    '/%00': 404,
    '/..%2f..%2fetc%2fpasswd': 404,
    '/club': 200,
  }
  for (const [path, status] of Object.entries(paths)) expect([path, (await ask(path)).status]).toEqual([path, status])
})
