/** Lets a few at a time do their work. Of those that wait the latest comes first, and who is last only after all others. */
export class Turns {
  readonly #waiting: (() => void)[] = []
  #free: number

  constructor(most: number) {
    this.#free = most
  }

  async take<T>(work: () => Promise<T>, isLast = false): Promise<T> {
    if (this.#free > 0) this.#free--
    else await new Promise<void>(go => (isLast ? this.#waiting.unshift(go) : this.#waiting.push(go)))
    try {
      return await work()
    } finally {
      const next = this.#waiting.pop()
      if (next) next()
      else this.#free++
    }
  }
}
