const INTERVAL = 100

/** Says when a list should look for objects whose life is over: a little more than every 100 ms. */
export class LifeSweep {
  private mark: number | null = null

  start(now: number): void {
    this.mark ??= now
  }

  stop(): void {
    this.mark = null
  }

  /** True once in every interval. */
  takeTurn(now: number): boolean {
    if (this.mark === null || now - this.mark <= INTERVAL) return false
    this.mark = now
    return true
  }
}
