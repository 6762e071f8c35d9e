import { platform } from '#core/platform'

/** Milliseconds. A silent line takes much longer to fail. */
const SILENCE = 8000

/**
 * Asks a web server. Null tells, once, that no answer has come yet or will come; it may come after that all the same, and then is
 * `isLate`. `isSilent` tells a null that may be followed by one, `ended` tells that nothing is under way any more.
 */
export function askSoon(
  url: string,
  done: (answer: unknown, isLate: boolean, isSilent: boolean) => void,
  longest = SILENCE,
  ended = () => {},
): void {
  let isTold = false
  const tell = (answer: unknown, isSilent = false) => {
    const isLate = isTold
    isTold = true
    platform.timer.clear(tell, tell)
    if (answer || !isLate) done(answer, isLate, isSilent)
  }
  platform.timer.once(longest, tell, tell, [null, true])
  platform.http.get(url, 'json', answer => {
    tell(answer)
    ended()
  })
}
