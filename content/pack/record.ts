import { appendFileSync, existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import type { Reference } from './step'

/** What one job left behind. */
export interface Made {
  /** `step/name` */
  job: string
  /** Hash of everything that decided the result. */
  key: string
  /** Addresses of the files written. */
  files: string[]
  gives: Partial<Record<Reference, string[]>>
  needs: Partial<Record<Reference, string[]>>
  warnings: string[]
}

/** Remembers what was made, a line per job written at once, so that a build that was cut off goes on where it stood. */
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
        // The last line of a build that was cut off.
      }
    }
  }

  add(made: Made): void {
    this.made.set(made.job, made)
    appendFileSync(this.file, `${JSON.stringify(made)}\n`)
  }

  /** Drops the jobs that no longer exist and writes the file anew. */
  keep(jobs: Set<string>): Made[] {
    const gone = [...this.made.values()].filter(made => !jobs.has(made.job))
    for (const made of gone) this.made.delete(made.job)
    writeFileSync(this.file, [...this.made.values()].map(made => `${JSON.stringify(made)}\n`).join(''))
    return gone
  }
}
