import type { PackOptions, Step } from './step'

/** Milliseconds between two lines of output if the terminal can't replace a line. */
const PAUSE = 10_000

/** The total weight of all jobs, including steps that have not started. */
export async function weigh(steps: Iterable<Step>, pack: PackOptions): Promise<number> {
  const weights = [...steps].map(async step => (step.weight ? (await step.jobs(pack)).length * step.weight : 0))
  return (await Promise.all(weights)).reduce((sum, weight) => sum + weight, 0)
}

/** Prints the progress once a build has something to do: in one line of a terminal, elsewhere in some further lines. */
export class Progress {
  private weight = 0
  private total: Promise<number> | undefined
  private shown = ''
  private nextLine = 0

  constructor(private readonly what: string) {}

  begin(weighAll: () => Promise<number>): void {
    this.total ??= weighAll()
  }

  add(weight = 0): void {
    this.weight += weight
    void this.total?.then(total => this.show(`Painting ${this.what}: ${Math.floor(100 * Math.min(this.weight / total, 1))} %`))
  }

  end(): void {
    if (this.shown && process.stdout.isTTY) process.stdout.write('\n')
  }

  private show(line: string): void {
    if (line === this.shown) return
    if (process.stdout.isTTY) process.stdout.write(`\r${line}`)
    else if (performance.now() < this.nextLine) return
    else console.log(line)
    this.shown = line
    this.nextLine = performance.now() + PAUSE
  }
}
