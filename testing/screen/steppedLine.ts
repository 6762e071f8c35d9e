import type { Line } from '#server/game/directSockets'

/** The connection to the server, or the way on which files come, with stepped time. */
export class SteppedLine implements Line {
  isDead = false
  /** Requests arrive, and what the server says is lost. */
  isMute = false
  /** Game time that each answer takes. */
  delayMs = 0
  private readonly late: { due: number; arrival(): void }[] = []

  constructor(private readonly now: () => number) {}

  /** How much is on its way. */
  get count(): number {
    return this.late.length
  }

  get isQuiet(): boolean {
    return this.count === 0
  }

  deliver(arrival: () => void): void {
    if (this.isMute) return
    if (this.delayMs === 0 && this.isQuiet) queueMicrotask(arrival)
    else this.late.push({ due: this.now() + this.delayMs, arrival })
  }

  step(): void {
    while (!this.isQuiet && this.late[0].due <= this.now()) queueMicrotask(this.late.shift()!.arrival)
  }
}
