import { appendFileSync, existsSync, mkdirSync, readFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { replaceFile } from './files'
import type { Reference } from './step'

/** The result of one job. */
export interface Made {
  /** `step/name` */
  job: string
  /** Hash of everything that influences the result. */
  key: string
  /** Addresses of the files written. */
  files: string[]
  /** `stampsOf` these files: they may be empty or full of zeros after a loss of power. */
  stamps: string
  gives: Partial<Record<Reference, string[]>>
  needs: Partial<Record<Reference, string[]>>
  warnings: string[]
}

/** Remembers finished jobs. Each is written to the file at once, so that an interrupted build can be continued. */
export class BuildRecord {
  readonly made = new Map<string, Made>()

  constructor(private readonly file: string) {
    mkdirSync(dirname(file), { recursive: true })
    if (!existsSync(file)) return
    for (const line of readFileSync(file, 'utf8').split('\n')) {
      try {
        const made = JSON.parse(line) as Made
        this.made.set(made.job, made)
      } catch {
        // The last line may be incomplete after an interrupted build.
      }
    }
  }

  add(made: Made): void {
    this.made.set(made.job, made)
    appendFileSync(this.file, `${JSON.stringify(made)}\n`)
  }

  /** Removes jobs that no longer exist, and rewrites the file. */
  keep(jobs: Set<string>): Made[] {
    const gone = [...this.made.values()].filter(made => !jobs.has(made.job))
    for (const made of gone) this.made.delete(made.job)
    replaceFile(this.file, [...this.made.values()].map(made => `${JSON.stringify(made)}\n`).join(''))
    return gone
  }
}
