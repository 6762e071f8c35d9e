interface WordGroup {
  key: number
  values: string[]
}

/** The words that players may not write, in groups. */
export class FilterTemplateList {
  private readonly groups = new Map<number, readonly string[]>()

  setData(groups: readonly WordGroup[]): void {
    for (const { key, values } of groups) this.groups.set(key, values)
  }

  /** Without a list every text passes. */
  checkIsIllegal(text: string): boolean {
    for (const words of this.groups.values()) if (this.getFilterWordList(text, words, false).length > 0) return true
    return false
  }

  /** The words that occur in the text; unless all are wanted, the first one alone. */
  getFilterWordList(text: string, words: readonly string[], all: boolean): string[] {
    const found = new Set<string>()
    for (const word of words) {
      if (word === '' || !text.includes(word)) continue
      found.add(word)
      if (!all) break
    }
    return [...found]
  }
}
