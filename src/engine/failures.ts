import type { Services } from './services'

type Handler = Parameters<Services['onError']>[0]

/** Collects errors that nobody caught, and those that were caught only so that other code can go on. */
export class Failures {
  readonly #handlers: Handler[] = []

  readonly onError = (handler: Handler): void => {
    this.#handlers.push(handler)
  }

  /** Reports the error of a listener, which must not stop other listeners. */
  readonly report = (error: unknown): void => {
    console.error(error)
    this.raise(error instanceof Error ? error.message : String(error), '', 0, 0, error)
  }

  raise(...failure: Parameters<Handler>): void {
    for (const handler of this.#handlers) {
      try {
        handler(...failure)
      } catch (error) {
        console.error(error)
      }
    }
  }
}
