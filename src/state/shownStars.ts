/** The stars that screens have shown, by id. */
export class ShownStars {
  private readonly shown = new Map<number, number>()

  /** Notes what a screen shows now. True when it is more than the last time. */
  show(id: number, star: number): boolean {
    const before = this.shown.get(id)
    if (before !== undefined && star <= before) return false
    this.shown.set(id, star)
    return before !== undefined
  }

  clear(): void {
    this.shown.clear()
  }
}
