import { platform } from '#core/platform'

/** Milliseconds. A silent line takes much longer to fail. */
const SILENCE = 8000
const SECOND = 1000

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
  let silence = 0
  const tell = (answer: unknown, isSilent = false) => {
    const isLate = isTold
    isTold = true
    platform.timer.clear(listen, listen)
    if (answer || !isLate) done(answer, isLate, isSilent)
  }
  const listen = () => {
    silence += SECOND
    if (silence < longest * platform.line.patience()) platform.timer.once(SECOND, listen, listen)
    else tell(null, true)
  }
  platform.timer.once(SECOND, listen, listen)
  platform.http.get(url, 'json', answer => {
    tell(answer)
    ended()
  })
}
