/** Lets a few tasks run at a time. Of those that wait, the oldest or the latest begins first. */
function queue(first: 'oldest' | 'latest') {
  const waiting: { most: number; go: () => void }[] = []
  let working = 0
  /** Runs a task as soon as no more than `most` run, this one included. */
  return async <T>(most: number, work: () => Promise<T>): Promise<T> => {
    if (working < most) working++
    else await new Promise<void>(go => waiting.push({ most, go }))
    try {
      return await work()
    } finally {
      const fits = (task: { most: number }) => working <= task.most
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

  /**
   * Loads a large file that is not urgent, the latest first. Only few of these load at a time, so that a slow line has room for
   * others. One that `isLast` waits for all of them.
   */
  takeLater = <T>(isLast: boolean, load: () => Promise<T>): Promise<T> => this.#patient(isLast ? 1 : 3, load)
}
