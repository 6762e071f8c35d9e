// How one kind of content takes part in the build. Every module in content/steps/ exports a `Step` as its default
// and is found automatically. Its file name is the step's name.

export interface Step {
  /** Steps whose files this step reads. They finish before its jobs are listed. */
  after?: string[]
  /**
   * How long one of its jobs takes, for the progress display: 1 is about 20 ms. A step with a weight must be able to list its
   * jobs before the steps in `after` have finished.
   */
  weight?: number
  /** Lists the jobs. Called at every build, so it must be fast: no painting and no heavy imports. */
  jobs(pack: PackOptions): Job[] | Promise<Job[]>
}

export interface PackOptions {
  /** Pixels per design pixel of sheets and pictures: 1.5 for release, 1 for tests. */
  scale: number
  /** The pack is for automatic tests, so it should build quickly rather than look good. */
  test: boolean
  /** Folder that holds `resources/`, from the project's root. */
  root: string
  /** Files of artists and operators, by the addresses of the files and pictures that they replace. */
  replacements: Record<string, string>
}

/** Work for one worker process. It is only repeated when its maker, its arguments or its sources have changed. */
export interface Job {
  /** Unique within the step, shown in messages and usable as `npm run content -- NAME`. */
  name: string
  /** Module whose default export is the `Maker`, relative to the project's root. All its imports are sources too. */
  maker: string
  /** Plain data for the maker. */
  args?: unknown
  /** Further files that influence the result, relative to the project's root. For a module, all its imports are included. */
  sources?: string[]
}

export type Maker<Args = undefined> = (args: Args, out: Output) => void | Promise<void>

/** Writes the results of a maker. */
export interface Output extends PackOptions {
  /** Writes a file of the pack. Its address is `resources/...`. Objects are written as JSON. */
  write(address: string, data: Uint8Array | string | object): void
  /** Stores a name for the present work. It is reported if a library aborts the whole process. */
  working(on: string): void
  /** Declares ids to which others may refer. Files are declared automatically, with the kind 'file' and their address. */
  give(kind: Reference, ...ids: (string | number)[]): void
  /** Declares references. The build reports each one that no job of the pack gives. */
  need(kind: Reference, ...ids: (string | number)[]): void
  /** A line for the build's report. */
  warn(text: string): void
}

/** file: an address, also that of a picture in a sheet; text, figure: their numbers. */
export type Reference = 'file' | 'text' | 'figure'
