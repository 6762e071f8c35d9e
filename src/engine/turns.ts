/** Lets a few at a time do their work. Of those that wait the latest comes first. */
export class Turns {
  readonly #waiting: { most: number; go: () => void }[] = []
  #working = 0

  /** Begins when no more than `most` are at work, this one included. */
  async take<T>(most: number, work: () => Promise<T>): Promise<T> {
    if (this.#working < most) this.#working++
    else await new Promise<void>(go => this.#waiting.push({ most, go }))
    try {
      return await work()
    } finally {
      const next = this.#waiting.findLastIndex(({ most }) => this.#working <= most)
      if (next < 0) this.#working--
      else this.#waiting.splice(next, 1)[0].go()
    }
  }
}
