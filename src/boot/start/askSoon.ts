import { platform } from '#core/platform'

/** Milliseconds. A silent line takes much longer to fail. */
const SILENCE = 8000

/** Asks a web server. Null tells, once, that no answer has come yet or will come; it may come after that all the same. */
export function askSoon(url: string, done: (answer: unknown) => void): void {
  let isTold = false
  const tell = () => {
    if (!isTold) done(null)
    isTold = true
  }
  platform.timer.once(SILENCE, tell, tell)
  platform.http.get(url, 'json', answer => {
    if (!answer) {
      tell()
      return
    }
    isTold = true
    done(answer)
  })
}
