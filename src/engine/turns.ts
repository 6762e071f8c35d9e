/** Lets a few at a time do their work. Of those that wait, the oldest or the latest goes first. */
function queue(first: 'oldest' | 'latest') {
  const waiting: { most: number; go: () => void }[] = []
  let working = 0
  /** Begins when no more than `most` are at work, this one included. */
  return async <T>(most: number, work: () => Promise<T>): Promise<T> => {
    if (working < most) working++
    else await new Promise<void>(go => waiting.push({ most, go }))
    try {
      return await work()
    } finally {
      const fits = (one: { most: number }) => working <= one.most
      const index = first === 'oldest' ? waiting.findIndex(fits) : waiting.findLastIndex(fits)
      if (index < 0) working--
      else waiting.splice(index, 1)[0].go()
    }
  }
}

/**
 * Concurrency limit: decides which file loads next, and how many at once. Pictures and music that can wait have a queue of their own:
 * they must not hold up a window, nor be missing for as long as the figures of a fight load.
 */
export class Turns {
  readonly #wanted = queue('oldest')
  readonly #patient = queue('latest')

  take = <T>(load: () => Promise<T>): Promise<T> => this.#wanted(8, load)

  /** What is large and not urgent, the latest first: on a slow line it leaves room for the rest. The last waits for all of these. */
  takeLater = <T>(isLast: boolean, load: () => Promise<T>): Promise<T> => this.#patient(isLast ? 1 : 3, load)
}
