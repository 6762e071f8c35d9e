import type { Shell } from '../services'

/** A shell that answers what a test tells it to, and nothing to all else. */
export class ScriptedShell implements Shell {
  readonly calls: { code: number; text: string }[] = []
  readonly answers = new Map<number, string | ((text: string) => string | null)>()
  #receiver: (json: string) => void = () => {}

  call(code: number, data: string | number): string | null {
    const text = String(data)
    this.calls.push({ code, text })
    const answer = this.answers.get(code)
    return typeof answer === 'function' ? answer(text) : (answer ?? null)
  }

  onCallback(receiver: (json: string) => void): void {
    this.#receiver = receiver
  }

  /** Calls back as the SDK does. */
  send(code: number, data: unknown): void {
    this.#receiver(JSON.stringify({ code, data }))
  }
}
