/** Lets a few at a time do their work. */
class Queue {
  readonly #waiting: { most: number; go: () => void }[] = []
  #working = 0

  /** `next` finds whose turn it is of those that wait: the first or the latest. */
  constructor(private readonly next: 'findIndex' | 'findLastIndex') {}

  /** Begins when no more than `most` are at work, this one included. */
  async take<T>(most: number, work: () => Promise<T>): Promise<T> {
    if (this.#working < most) this.#working++
    else await new Promise<void>(go => this.#waiting.push({ most, go }))
    try {
      return await work()
    } finally {
      const next = this.#waiting[this.next](({ most }) => this.#working <= most)
      if (next < 0) this.#working--
      else this.#waiting.splice(next, 1)[0].go()
    }
  }
}

/** Decides which file loads next, and how many at once. */
export class Turns {
  readonly #wanted = new Queue('findIndex')
  readonly #patient = new Queue('findLastIndex')

  /** In order of arrival. */
  take<T>(load: () => Promise<T>): Promise<T> {
    return this.#wanted.take(8, load)
  }

  /** What is large and not urgent, the latest first: on a slow line it leaves room for the rest. The last waits for all of these. */
  takeLater<T>(isLast: boolean, load: () => Promise<T>): Promise<T> {
    return this.#patient.take(isLast ? 1 : 3, load)
  }
}
