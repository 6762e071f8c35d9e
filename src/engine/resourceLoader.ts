import type { Download } from './download'
import { FileSource, isLineLost, Rests } from './fileSource'
import type { Loader, LoadType, Resource, Stamps, Timers } from './services'

/** Makes a file's bytes what its type yields. */
export interface Decoder {
  /** Fails for a damaged file, which then is loaded anew. */
  decode(answer: Response, url: string, loader: ResourceLoader): unknown
  /** Lets others find what `decode` made. Not called for a load that was cancelled meanwhile. */
  publish?(data: never): void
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
  // Loading a sound ahead only brings it into the cache of the platform.
  sound: { decode: answer => answer.arrayBuffer() },
}

/** Texts name a font by the file it came from, without folder and ending. */
export const fontFamily = (url: string) => url.replace(/^.*\/|\.\w+$/g, '')

interface Request {
  readonly done: (resource: Resource | null) => void
  readonly keep: boolean
  readonly check?: (data: unknown) => void
  /** Whether the caller was told that the file has not come so far. */
  hasFailed: boolean
}

class Job {
  requests: Request[] = []
  cache = false
  /** Nobody waits for it yet. */
  isAhead = true
  /** While it waits for its turn or runs. After a failure it rests. */
  abort: AbortController | null = null
  readonly rests = new Rests()
  /** The browser may have kept a wrong answer. */
  passesCache = false

  constructor(
    readonly url: string,
    readonly type: LoadType,
  ) {}
}

export class ResourceLoader extends FileSource implements Loader {
  /** Files rest by it after a failure. Without one they are asked for again only by who asks anew. */
  timer: Pick<Timers, 'once'> | null = null
  readonly decoders: Decoders
  readonly #report: (error: unknown) => void
  readonly #loaded = new Map<string, LoadedResource>()
  /** Waiting, running and resting. */
  readonly #jobs = new Map<string, Job>()
  loading = 0
  /** Many small files in one, unless it has failed. */
  #packComing: Promise<void> | null = null

  constructor(download: Download, decoders: Decoders, report: (error: unknown) => void, stamps?: Stamps) {
    super(download, stamps)
    this.decoders = { ...plainDecoders, ...decoders }
    this.#report = report
  }

  /** Counts work as a load until it has ended. */
  async during<T>(work: Promise<T>): Promise<T> {
    this.loading++
    return work.finally(() => this.loading--)
  }

  /** Loads many small files in one. Each load ahead waits for it. */
  readPack(url: string, rests = new Rests()): void {
    // A start that is tried again asks for it anew.
    if (this.#packComing) return
    this.#packComing = this.during(this.unpack(url)).catch(error => {
      console.warn('small files come one by one:', error)
      this.#packComing = null
      this.timer?.once(rests.after(error), this, this.readPack, [url, rests])
    })
  }

  load: Loader['load'] = (url, type, done, options = {}) => {
    const key = normalise(url)
    const loaded = this.#loaded.get(key)
    if (loaded) {
      this.#answer(done, loaded)
      return
    }
    let job = this.#jobs.get(key)
    if (!job) {
      job = new Job(key, type)
      this.#jobs.set(key, job)
    }
    // A caller that asks again is told again, but not twice.
    job.requests = job.requests.filter(request => request.done !== done)
    job.requests.push({ done, keep: options.keep ?? false, check: options.check, hasFailed: false })
    job.cache ||= options.cache ?? true
    job.isAhead &&= options.priority === 0 && options.cache !== false
    job.passesCache ||= options.isFresh === true
    this.#begin(job)
  }

  get(url: string): Resource | null {
    return this.#loaded.get(normalise(url)) ?? null
  }

  cancel(url: string, done?: Request['done']): void {
    const job = this.#jobs.get(normalise(url))
    if (!job) return
    job.requests = job.requests.filter(request => (done ? request.done !== done : request.keep))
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

  /** For the end of a client: also what is locked or shown, and what is still to come. */
  destroyAll(): void {
    for (const { abort } of this.#jobs.values()) abort?.abort()
    this.#jobs.clear()
    for (const resource of [...this.#loaded.values()]) resource.destroy()
  }

  readonly #begin = (job: Job): void => {
    // The job has begun already, or its file has come or was cancelled while it rested.
    if (job.abort || this.#jobs.get(job.url) !== job) return
    const abort = new AbortController()
    job.abort = abort
    void this.turns.take(() => this.during(this.#run(job, abort)))
  }

  async #run(job: Job, { signal }: AbortController): Promise<void> {
    if (signal.aborted) return
    let resource: LoadedResource | null = null
    let rest = 0
    try {
      const decoder = this.decoders[job.type]
      if (!decoder) throw new Error(`nothing reads files of type ${job.type}`)
      if (job.isAhead && this.#packComing) await this.#packComing
      const read = async (file: Response) => {
        const data = await decoder.decode(file, job.url, this)
        for (const { check } of job.requests) check?.(data)
        return data
      }
      const data = await this.bring(job.url, read, { signal, isFresh: job.passesCache })
      resource = new LoadedResource(job.url, job.type, data, decoder, () => {
        if (this.#loaded.get(job.url) === resource) this.#loaded.delete(job.url)
      })
    } catch (error) {
      if (this.#jobs.get(job.url) === job) console.warn(`could not load ${job.url}:`, error)
      rest = job.rests.after(error)
      job.passesCache ||= !isLineLost(error)
    }
    // Cancelled meanwhile, perhaps asked for again since: that request has a job of its own.
    if (this.#jobs.get(job.url) !== job) resource?.destroy()
    else if (resource) this.#finish(job, resource)
    else this.#rest(job, rest)
  }

  #finish(job: Job, resource: LoadedResource): void {
    this.#jobs.delete(job.url)
    this.decoders[job.type]?.publish?.(resource.data as never)
    if (job.cache) this.#loaded.set(job.url, resource)
    for (const { done } of job.requests) this.#answer(done, resource.destroyed ? null : resource)
  }

  /** Asks for a file again later, unless it is cancelled: a player who has left a tunnel must not miss a picture all day. */
  #rest(job: Job, milliseconds: number): void {
    job.abort = null
    this.timer?.once(milliseconds, job, this.#begin, [job])
    for (const request of [...job.requests]) {
      if (request.hasFailed || !job.requests.includes(request)) continue
      request.hasFailed = true
      this.#answer(request.done, null)
    }
  }

  #answer(done: Request['done'], resource: Resource | null): void {
    try {
      done(resource)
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

const normalise = (url: string) => url.replaceAll('\\', '/').replace(/^(\.\/)+/, '')
