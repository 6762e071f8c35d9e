/** The stars that screens have shown, by id. */
export class ShownStars {
  private readonly shown = new Map<number, number>()

  /** True once for every rise since they were last shown. */
  hasRisen(id: number, star: number): boolean {
    const before = this.shown.get(id)
    if (before !== undefined && star <= before) return false
    this.shown.set(id, star)
    return before !== undefined
  }

  clear(): void {
    this.shown.clear()
  }
}
