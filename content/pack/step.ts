// How one kind of content takes part in the build. Every module in content/steps/ exports a Step as its default
// and is found by its place; its file name is the step's name.

export interface Step {
  /** Steps whose files this one reads: they are finished before its jobs are asked for. */
  after?: string[]
  /**
   * How long one of its jobs takes, for the progress that is shown: 1 stands for about 20 ms. A step that has one can count its
   * jobs before those in `after` have finished.
   */
  weight?: number
  /** What there is to make. Asked at every build, so it only lists: no painting, no heavy imports. */
  jobs(pack: PackOptions): Job[] | Promise<Job[]>
}

export interface PackOptions {
  /** Pixels per design pixel of sheets and pictures: 1.5 for release, 1 for tests. */
  scale: number
  /** The pack is for automatic tests: quick to build matters more than looks. */
  test: boolean
  /** Folder that holds `resources/`, from the project's root. */
  root: string
}

/** A piece of work for one worker process. It is done again only when its maker, its arguments or its sources changed. */
export interface Job {
  /** Unique within the step, shown in messages and usable as `npm run content -- NAME`. */
  name: string
  /** Module whose default export is the `Maker`, from the project's root. Everything that it imports counts as its source. */
  maker: string
  /** Plain data for the maker. */
  args?: unknown
  /** Further files that decide the result, from the project's root. A module counts with everything that it imports. */
  sources?: string[]
}

export type Maker<Args = undefined> = (args: Args, out: Output) => void | Promise<void>

/** What a maker writes to. */
export interface Output extends PackOptions {
  /** A file of the pack by its address, `resources/...`. Objects are written as JSON. */
  write(address: string, data: Uint8Array | string | object): void
  /** Names what is worked on, before a library is called that can abort the process without a word. */
  working(on: string): void
  /** What others may refer to. Files are known by themselves, under the kind 'file' and their address. */
  give(kind: Reference, ...ids: (string | number)[]): void
  /** What must be given by some job of the pack, or the build reports it as missing. */
  need(kind: Reference, ...ids: (string | number)[]): void
  /** A line for the build's report. */
  warn(text: string): void
}

/** file: an address, also that of a picture in a sheet; text, figure: their numbers. */
export type Reference = 'file' | 'text' | 'figure'
