import type { PackOptions, Step } from './step'

/** Milliseconds between two lines where lines can't be replaced. */
const PAUSE = 10_000

/** The weight of all jobs, also of steps that have not begun. */
export async function weigh(steps: Iterable<Step>, pack: PackOptions): Promise<number> {
  const weights = [...steps].map(async step => (step.weight ? (await step.jobs(pack)).length * step.weight : 0))
  return (await Promise.all(weights)).reduce((sum, weight) => sum + weight, 0)
}

/** Tells how far a build is once it has something to make: in one line of a terminal, elsewhere in a line now and then. */
export class Progress {
  private weight = 0
  private total: Promise<number> | undefined
  private shown = ''
  private nextLine = 0

  constructor(private readonly weighAll: () => Promise<number>) {}

  begin(): void {
    this.total ??= this.weighAll()
  }

  add(weight = 0): void {
    this.weight += weight
    void this.total?.then(total => this.show(`Painting the game: ${Math.min(Math.floor((100 * this.weight) / total), 100)} %`))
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
