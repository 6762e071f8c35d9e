import { setErrorHook } from '#core/errorHook'

/** Lines in the server's log that report a fault, not a refusal. */
const SERVER_FAULT = /nobody answers| failed/
const CLIENT_FAULT = /^ {2}(捕获到异常|load failed {2}|分包失败)/
const STACK_LINES = 5

/** An error with the top of its stack. */
export function wordsOf(value: unknown): string {
  if (!(value instanceof Error)) return String(value)
  return (value.stack ?? value.message).split('\n').slice(0, STACK_LINES).join('\n')
}

/** Collects faults while a client runs: thrown errors, warnings such as missing files, and faults of the server. */
export class Complaints {
  private readonly found = new Set<string>()
  private readonly original = { log: console.log, warn: console.warn, error: console.error }

  constructor() {
    console.warn = console.error = this.add
    console.log = (...values) => {
      const line = String(values[0])
      // The client's own log has indented lines, which are left out, since they would hide the message of a failing test.
      if (CLIENT_FAULT.test(line)) this.add(line.trim())
      else if (!line.startsWith('  ')) this.original.log(...values)
    }
  }

  readonly add = (...values: unknown[]): void => {
    this.found.add(values.map(wordsOf).join(' '))
  }

  readonly serverLog = (line: string): void => {
    if (SERVER_FAULT.test(line)) this.add(`server: ${line}`)
  }

  /** Called after the hubs have started, since they install an error hook that only logs. */
  hookErrors(): void {
    setErrorHook(this.add)
  }

  get any(): boolean {
    return this.found.size > 0
  }

  /** The faults since the last call. */
  take(): string[] {
    const taken = [...this.found]
    this.found.clear()
    return taken
  }

  close(): void {
    Object.assign(console, this.original)
    setErrorHook(error => console.error(error))
  }
}
