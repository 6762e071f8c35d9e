// What the game asks of its surroundings, apart from things on the screen. Types only: the browser,
// a test and the client without a screen each bring their own implementation (see core/platform.ts).

export interface Services {
  readonly frame: FrameLoop
  readonly timer: Timers
  readonly loader: Loader
  readonly sound: Sound
  readonly storage: KeyValueStore
  readonly http: Http
  readonly sockets: Sockets
  readonly device: Device
  readonly shell: Shell
  /**
   * Completes a payment order, given as JSON, in test builds that run without a shell and so without its shop. `onDelay` is called
   * if the server does not confirm it at once.
   */
  readonly payOrder?: (order: string, onDelay: () => void) => void
  /** Uniform in [0, 1), the one source of chance. */
  random(): number
  /** The device's clock in milliseconds since 1970. It may be set back at any moment: no rule of the game depends on it. */
  wallClock(): number
  /** Uncaught errors of the page: message, source, line, column, error. */
  onError(handler: (message: string, source: string, line: number, column: number, error?: unknown) => void): void
}

export interface FrameLoop {
  /** Milliseconds since start; one value within a frame; stands still while the page is hidden. */
  readonly now: number
  /** Like `now`, but it runs on while the page is hidden: for clocks that follow the server. */
  readonly realNow: number
  /** Real milliseconds of the last frame, always above 0. */
  readonly delta: number
  /** Frames since start. */
  readonly count: number
  /** 0 stops this clock with all it drives, 1 resumes. */
  scale: number
  /**
   * Called in the first frame after more than a minute in which nobody looked, and when the device has found its network again. It is
   * not sure how long that was if the device slept.
   */
  returned: (isSure: boolean) => void
  /** Called once per rendered frame, in order of registration, before drawing. A listener that throws stops no other. */
  add(listener: () => void): void
  remove(listener: () => void): void
}

export interface Timers {
  /** Calls back once after that many real milliseconds; the same pair registered again replaces the first. */
  once(delay: number, target: object, callback: (...args: never[]) => void, args?: unknown[]): void
  /** Calls back once after that many frames. */
  frameOnce(frames: number, target: object, callback: (...args: never[]) => void, args?: unknown[]): void
  clear(target: object, callback: (...args: never[]) => void): void
  clearAll(target: object): void
}

export type LoadType =
  'picture' | 'sheet' | 'prefab' | 'json' | 'text' | 'bytes' | 'xml' | 'sound' | 'font' | 'shader' | 'hierarchy' | 'script'

/** A mark of each file's content, by its address. */
export type Stamps = Readonly<Record<string, string>>

/** A loaded file. `data` is what its type yields: a texture, a sheet, a prefab, an object, a text, an ArrayBuffer, ... */
export interface Resource {
  readonly url: string
  readonly type: LoadType
  readonly data: unknown
  /** While locked, `destroyUnused` passes it by. */
  lock: boolean
  /** How many things on the screen show it; `destroyUnused` passes it by while there are any. */
  readonly users: number
  destroy(): void
  readonly destroyed: boolean
}

export interface Loader {
  /** Relative addresses resolve against this; set from the version check. */
  basePath: string
  /** Where a relative address leads. */
  resolve(url: string): string
  /** Whether these are the stamps that were read. */
  hasStamps(stamps: Stamps): boolean
  /** Requests in flight. */
  readonly loading: number
  /** How many times as long as usual a server may be silent: while files come over a slow line, its answers stand behind them. */
  readonly patience: number
  /**
   * Calls back with nothing on failure, and again when the file has come after all: it is asked for until somebody cancels it.
   * Served in order of arrival, 8 at a time; a loaded file calls back at once.
   */
  load(
    url: string,
    type: LoadType,
    done: (resource: Resource | null) => void,
    /**
     * `cache` (else on) holds the loaded copy; `keep` makes `cancel` leave this request alone; `check` throws for damaged data, and
     * then the file comes anew; `isFresh` passes by what the browser keeps, which has proved damaged.
     */
    options?: { priority?: number; cache?: boolean; keep?: boolean; isFresh?: boolean; check?: (data: unknown) => void },
  ): void
  /** Called when the server lacks a file. */
  onMissing: () => void
  /** The loaded copy, if there is one. */
  get(url: string): Resource | null
  /** Takes the waiting requests of a file out, and lets one in flight end without a callback. `done` names a single request. */
  cancel(url: string, done?: (resource: Resource | null) => void): void
  /** Destroys the loaded copy; one that the screen still shows stays, until `destroyUnused` finds it free. */
  clear(url: string): void
  /** Destroys everything that nobody holds; locked resources stay. */
  destroyUnused(): void
}

export interface SoundChannel {
  /** Volume of this channel, in place of the common volume. */
  volume: number
  stop(): void
}

export interface Sound {
  /** Volume of the music that plays now or later. */
  musicVolume: number
  /** Volume of each sound that starts from now on. */
  soundVolume: number
  /** Plays a file in a loop, in place of the one before. `volume` becomes that of all music. */
  playMusic(url: string, volume?: number): void
  stopMusic(): void
  /**
   * Plays a sound once. Null where sound is impossible. `done` runs when the sound has ended by itself, not when it was stopped.
   * At a `rate` below 1 it is slower, and lower.
   */
  playSound(url: string, done?: () => void, rate?: number): SoundChannel | null
  stopAllSounds(): void
  unload(url: string): void
}

export interface KeyValueStore {
  /** Null for a missing key; a stored empty text reads as empty. */
  get(key: string): string | null
  set(key: string, value: string): void
  remove(key: string): void
}

export interface Http {
  /** Uncached. Calls back with the parsed answer, or with null when anything failed. */
  get(url: string, type: 'json' | 'text', done: (answer: unknown) => void): void
  /** Sends a form body. */
  post(url: string, body: string, done?: (answer: string | null) => void): void
}

export interface SocketListener {
  open(): void
  /** The bytes are valid during the call. */
  message(data: Uint8Array): void
  /** A connection that was open was lost or closed. */
  close(): void
  /** The connection never opened. */
  error(): void
}

export interface Socket {
  /** The bytes are the caller's again when this returns. Does nothing unless the connection is open. */
  send(data: Uint8Array): void
  close(): void
  /** Ends all notifications. */
  detach(): void
}

export interface Sockets {
  connect(url: string, listener: SocketListener): Socket
}

export interface Device {
  readonly isShell: boolean
  readonly isMiniGame: boolean
  readonly isIOS: boolean
  readonly isIPad: boolean
  readonly isPhone: boolean
  readonly isDesktop: boolean
  readonly hasAstc: boolean
  /** The player has asked the device to load no more than needed. */
  readonly savesData: boolean
  copyText(text: string): void
  /** Opens a web page beside the game. Addresses of other kinds are ignored. */
  openPage(url: string): void
  /** Starts the game anew. */
  restart(): void
  /** Forgets the downloaded files that a mini-game host keeps; other platforms keep none of their own. */
  clearFiles(): void
  /** Only where there is a page. */
  loadDebugOverlays?(): Promise<DebugOverlays>
}

export interface DebugOverlays {
  showStats(isShown: boolean): void
  showConsole(): void
}

/** The native shell: numbered calls that answer a text or nothing, and one way back. */
export interface Shell {
  call(code: number, data: string | number): string | null
  /** The one receiver of JSON texts {code, data}. */
  onCallback(receiver: (json: string) => void): void
}
