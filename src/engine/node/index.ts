import { readFileSync } from 'node:fs'
import { resolve, sep } from 'node:path'
import { WebSocket } from 'ws'
import { createDecoders } from '../2d/decoders'
import { pictureSize } from '../2d/pictureSize'
import { hierarchyDecoder } from '../3d/hierarchyDecoder'
import { byFetch, endBySilence } from '../download'
import { FRAME_TIME } from '../frameClock'
import { createHttp } from '../http'
import { type Decoders, fontFamily, ResourceLoader } from '../resourceLoader'
import { WebSockets } from '../webSockets'
import { createSteppedServices, type SteppedOptions, type SteppedServices } from './stepped'

export interface NodeOptions extends SteppedOptions {
  /** The folder that relative addresses lie in while the loader has no base path. */
  folder?: string
  /** Frames come by themselves, 30 a second; else a test steps them, and the wall clock moves with them. */
  live?: boolean
}

export interface NodeServices extends SteppedServices {
  /** Ends the live frames. */
  stop(): void
}

const decoders: Decoders = {
  ...createDecoders(async answer => {
    const size = pictureSize(answer instanceof FileResponse ? answer.file : new Uint8Array(await answer.arrayBuffer()))
    if (!size) throw new Error('no picture')
    return { ...size, pixels: null }
  }),
  hierarchy: hierarchyDecoder,
  xml: { decode: answer => answer.text() },
  font: { decode: (_answer, url) => fontFamily(url) },
}

/** The contents of files by their path. */
export type FileCache = Map<string, Buffer>

/** Reads the files below a folder; of pictures only their size. Loaders that follow each other can share what was read. */
export function createNodeLoader(folder: string, report: (error: unknown) => void, cache?: FileCache): ResourceLoader {
  const root = resolve(folder)
  const download = endBySilence(byFetch(fetch))
  return new ResourceLoader(
    (address, ...options) => (/^https?:/.test(address) ? download(address, ...options) : readIn(root, address, cache)),
    decoders,
    report,
  )
}

/** The surroundings of a client without a screen, and of tests. */
export function createNodeServices(options: NodeOptions = {}): NodeServices {
  const services = createSteppedServices(options, report => ({
    loader: createNodeLoader(options.folder ?? '.', report),
    http: createHttp(report),
    // Compressed frames would be made later, from bytes that are the caller's again by then.
    sockets: new WebSockets(url => new WebSocket(url, { perMessageDeflate: false }), report),
  }))
  if (!options.live) return { ...services, stop() {} }
  let last = performance.now()
  const live = setInterval(() => {
    const now = performance.now()
    services.frame.step(now - last)
    last = now
  }, FRAME_TIME)
  return { ...services, wallClock: Date.now, stop: () => clearInterval(live) }
}

async function readIn(folder: string, address: string, cache: FileCache = new Map()): Promise<Response> {
  const path = resolve(folder, address)
  if (!path.startsWith(folder + sep)) throw new Error('outside the resource folder')
  try {
    // Reads at once: for many small files this is faster than the thread pool.
    const file = cache.get(path) ?? readFileSync(path)
    cache.set(path, file)
    return new FileResponse(file)
  } catch {
    return new Response(null, { status: 404 })
  }
}

/** Answers at once: the streams of a real response cost more than reading the file. */
class FileResponse extends Response {
  /** Shared: only to be read. */
  readonly file: Buffer

  constructor(file: Buffer) {
    super()
    this.file = file
  }

  override async arrayBuffer(): Promise<ArrayBuffer> {
    return new Uint8Array(this.file).buffer
  }

  override async text(): Promise<string> {
    return new TextDecoder().decode(this.file)
  }

  override async json(): Promise<unknown> {
    return JSON.parse(await this.text())
  }
}
