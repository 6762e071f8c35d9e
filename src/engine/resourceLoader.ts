import type { Download } from './download'
import { unpackFiles } from './packedFiles'
import type { Loader, LoadType, Resource, Stamps } from './services'

const PARALLEL = 8
/** Milliseconds before a broken download is tried again. */
const PAUSES = [300, 1500]
/** Milliseconds until a file that the screen shows is asked for again after the line was lost. */
const LINE_LOST = 5000

/** Makes a file's bytes what its type yields. */
export interface Decoder {
  /** Fails for a damaged file, which then is loaded anew. */
  decode(answer: Response, url: string, loader: ResourceLoader): unknown
  /** How many things show what `decode` made. */
  users?(data: never): number
  /** Frees what `decode` made. */
  destroy?(data: never): void
}

export type Decoders = Partial<Record<LoadType, Decoder>>

/** The types that need nothing but text and bytes. */
const plainDecoders: Decoders = {
  json: { decode: answer => answer.json() },
  text: { decode: answer => answer.text() },
  shader: { decode: answer => answer.text() },
  bytes: { decode: answer => answer.arrayBuffer() },
  // Sounds are played by address: loading one ahead only brings it into the cache of the platform.
  sound: { decode: answer => answer.arrayBuffer() },
}

/** The name of one version of a file: a browser may keep what comes under it for good, and nobody gets another version. */
export const stamped = (url: string, stamp: string) => url.replace(/\.\w+$/, `.${stamp}$&`)

/** Texts name a font by the file it came from, without folder and ending. */
export const fontFamily = (url: string) => url.replace(/^.*\/|\.\w+$/g, '')

interface Request {
  done: (resource: Resource | null) => void
  keep: boolean
}

interface Job {
  url: string
  type: LoadType
  requests: Request[]
  cache: boolean
  /** Nobody waits for it yet. */
  isAhead: boolean
  abort: AbortController | null
}

export class ResourceLoader implements Loader {
  basePath = ''
  readonly decoders: Decoders
  readonly #download: Download
  readonly #report: (error: unknown) => void
  readonly #loaded = new Map<string, LoadedResource>()
  /** Waiting and running, in order of arrival. */
  readonly #jobs = new Map<string, Job>()
  #running = 0
  #stamps: Stamps
  #stampsUrl = ''
  #stampsComing: Promise<void> | null = null
  #others = 0
  /** What came packed together. */
  #packed: ReadonlyMap<string, Uint8Array<ArrayBuffer>> = new Map()
  #packComing: Promise<void> | null = null

  constructor(
    download: Download,
    decoders: Decoders,
    report: (error: unknown) => void,
    /** The stamp of the list of stamps, where the page was delivered with it. */
    stamps: Stamps = {},
  ) {
    this.#download = download
    this.decoders = { ...plainDecoders, ...decoders }
    this.#report = report
    this.#stamps = stamps
  }

  get loading(): number {
    return this.#running + this.#others
  }

  /** Counts further work as a load until it has ended. */
  async during<T>(work: Promise<T>): Promise<T> {
    this.#others++
    return work.finally(() => this.#others--)
  }

  resolve(url: string): string {
    if (isAddress(url) || this.basePath === '') return url
    const stamp = this.#stamps[url]
    return `${this.basePath.replace(/\/+$/, '')}/${stamp ? stamped(url, stamp) : url}`
  }

  readStamps(url: string): void {
    this.#stampsUrl = url
    const read = async () => {
      this.#stamps = await this.part(url, list => list.json())
    }
    this.#stampsComing = read()
      .catch(error => console.warn('files come without stamps:', error))
      .finally(() => {
        this.#stampsComing = null
      })
  }

  /** Loads many small files in one: they are at hand when they are asked for, and each load ahead waits for them. */
  readPack(url: string): void {
    const read = async () => {
      this.#packed = await this.part(url, async pack => unpackFiles(new Uint8Array(await pack.arrayBuffer())))
    }
    this.#packComing = this.during(read())
      .catch(error => console.warn('small files come one by one:', error))
      .finally(() => {
        this.#packComing = null
      })
  }

  hasStamps(stamps: Stamps): boolean {
    return Object.entries(stamps).every(([url, stamp]) => this.#stamps[url] === stamp)
  }

  load: Loader['load'] = (url, type, done, options = {}) => {
    const key = normalise(url)
    const loaded = this.#loaded.get(key)
    if (loaded) {
      this.#answer({ done, keep: true }, loaded)
      return
    }
    let job = this.#jobs.get(key)
    if (!job) {
      job = { url: key, type, requests: [], cache: false, isAhead: true, abort: null }
      this.#jobs.set(key, job)
    }
    job.requests.push({ done, keep: options.keep ?? false })
    job.cache ||= options.cache ?? true
    job.isAhead &&= options.priority === 0 && options.cache !== false
    this.#startNext()
  }

  get(url: string): Resource | null {
    return this.#loaded.get(normalise(url)) ?? null
  }

  cancel(url: string): void {
    const job = this.#jobs.get(normalise(url))
    if (!job) return
    job.requests = job.requests.filter(request => request.keep)
    if (job.requests.length > 0) return
    this.#jobs.delete(job.url)
    job.abort?.abort()
  }

  clear(url: string): void {
    const resource = this.#loaded.get(normalise(url))
    if (resource?.users === 0) resource.destroy()
  }

  destroyUnused(): void {
    for (const resource of [...this.#loaded.values()]) if (!resource.lock && resource.users === 0) resource.destroy()
  }

  /** For the end of a client: also what is locked or shown. */
  destroyAll(): void {
    for (const resource of [...this.#loaded.values()]) resource.destroy()
  }

  /** A further file that a decoder needs to finish its own. */
  part<T>(url: string, read: (file: Response) => Promise<T>): Promise<T> {
    return this.#bring(url, new AbortController().signal, read)
  }

  /** The browser keeps a damaged file for good. It is loaded anew past the browser's cache, once. */
  async #bring<T>(url: string, signal: AbortSignal, read: (file: Response) => Promise<T>): Promise<T> {
    const file = await this.#fetch(url, signal, false)
    try {
      return await read(file)
    } catch (error) {
      signal.throwIfAborted()
      if (error instanceof LineLost || error instanceof NotThere) throw error
      console.warn(`damaged, loading it anew: ${url}`, error)
      return read(await this.#fetch(url, signal, true))
    }
  }

  /** A line that broke for a moment is no missing file: phones change their networks all the time. */
  async #fetch(url: string, signal: AbortSignal, isFresh: boolean): Promise<Response> {
    const packed = isFresh ? undefined : this.#packed.get(url)
    if (packed) return new Response(packed)
    if (url !== this.#stampsUrl && !isAddress(url)) {
      // The list has no stamp of its own: its stamp is still there while the list is missing, and the other files have no plain names.
      if (!this.#stampsComing && this.#stamps[this.#stampsUrl]) this.readStamps(this.#stampsUrl)
      if (this.#stampsComing) await this.#stampsComing
    }
    const address = this.resolve(url)
    let passesCache = isFresh
    for (let tries = 0; ; tries++) {
      try {
        const answer = await this.#download(address, signal, passesCache)
        // If it is not the file, the browser may keep it all the same.
        passesCache = true
        return theFile(answer)
      } catch (error) {
        signal.throwIfAborted()
        if (error instanceof NotThere) throw error
        if (tries === PAUSES.length) throw new LineLost(`no answer for ${url}`, { cause: error })
        console.warn(`trying again: ${url}`, error)
      }
      await new Promise(resolve => setTimeout(resolve, PAUSES[tries]))
      signal.throwIfAborted()
    }
  }

  #startNext(): void {
    if (this.#running >= PARALLEL) return
    for (const job of this.#jobs.values()) {
      if (job.abort) continue
      void this.#run(job)
      if (this.#running >= PARALLEL) return
    }
  }

  async #run(job: Job): Promise<void> {
    const abort = new AbortController()
    job.abort = abort
    this.#running++
    let resource: LoadedResource | null = null
    try {
      const decoder = this.decoders[job.type]
      if (!decoder) throw new Error(`nothing reads files of type ${job.type}`)
      if (job.isAhead && this.#packComing) await this.#packComing
      const data = await this.#bring(job.url, abort.signal, async file => decoder.decode(file, job.url, this))
      resource = new LoadedResource(job.url, job.type, data, decoder, () => {
        if (this.#loaded.get(job.url) === resource) this.#loaded.delete(job.url)
      })
    } catch (error) {
      if (this.#jobs.get(job.url) === job) {
        console.warn(`could not load ${job.url}:`, error)
        if (error instanceof LineLost) this.#askAgain(job)
      }
    }
    this.#running--
    this.#finish(job, resource)
    this.#startNext()
  }

  /** Who has left a tunnel must not miss a picture for the rest of the day. All others hear of the failure. */
  #askAgain(job: Job): void {
    const shown = job.requests.filter(request => request.keep)
    job.requests = job.requests.filter(request => !request.keep)
    if (shown.length === 0) return
    setTimeout(() => {
      for (const { done } of shown) this.load(job.url, job.type, done, { cache: job.cache, keep: true })
    }, LINE_LOST)
  }

  #finish(job: Job, resource: LoadedResource | null): void {
    // Cancelled meanwhile, perhaps asked for again since: that request has a job of its own.
    if (this.#jobs.get(job.url) !== job) {
      resource?.destroy()
      return
    }
    this.#jobs.delete(job.url)
    if (resource && job.cache) this.#loaded.set(job.url, resource)
    for (const request of job.requests) this.#answer(request, resource?.destroyed ? null : resource)
  }

  #answer(request: Request, resource: Resource | null): void {
    try {
      request.done(resource)
    } catch (error) {
      this.#report(error)
    }
  }
}

class LoadedResource implements Resource {
  readonly url: string
  readonly type: LoadType
  readonly data: unknown
  lock = false
  destroyed = false
  readonly #decoder: Decoder
  readonly #forget: () => void

  constructor(url: string, type: LoadType, data: unknown, decoder: Decoder, forget: () => void) {
    this.url = url
    this.type = type
    this.data = data
    this.#decoder = decoder
    this.#forget = forget
  }

  get users(): number {
    return this.#decoder.users?.(this.data as never) ?? 0
  }

  destroy(): void {
    if (this.destroyed) return
    this.destroyed = true
    this.#forget()
    this.#decoder.destroy?.(this.data as never)
  }
}

/** Other names belong to the resource pack. */
const isAddress = (url: string) => /^([a-z][a-z\d+.-]*:|\/)/i.test(url)

const normalise = (url: string) => url.replaceAll('\\', '/').replace(/^(\.\/)+/, '')

/** Nobody knows whether there is such a file. */
class LineLost extends Error {}

class NotThere extends Error {}

function theFile(answer: Response): Response {
  if (answer.status >= 400 && answer.status < 500) throw new NotThere(`status ${answer.status}`)
  if (!answer.ok) throw new Error(`status ${answer.status}`)
  // No file of the game is a page: somebody on the way to the server has answered, such as the Wi-Fi of a hotel.
  if (answer.headers.get('Content-Type')?.startsWith('text/html')) throw new Error('a page in place of the file')
  return answer
}
