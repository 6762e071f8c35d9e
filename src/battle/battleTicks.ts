type BattleTick = (elapsed: number) => void

interface Entry {
  readonly tick: BattleTick
  readonly target: object
  removed: boolean
}

/** The ticks of one battle: each is called on its target once a step, the newest first, with the battle's milliseconds. */
export class BattleTicks {
  /** A scene on screen reports the error and goes on with the next tick. */
  onError: (error: unknown) => void = error => {
    throw error
  }

  private readonly list: Entry[] = []

  get size(): number {
    return this.list.length
  }

  /** A registered pair keeps its place. A tick added during a step first runs in the next one. */
  addTick(tick: BattleTick, target: object): void {
    const entry = this.find(tick, target)
    if (entry) entry.removed = false
    else this.list.push({ tick, target, removed: false })
  }

  removeTick(tick: BattleTick, target: object): void {
    const entry = this.find(tick, target)
    if (entry) entry.removed = true
  }

  run(elapsed: number): void {
    const { list } = this
    for (let i = list.length - 1; i >= 0; i--) {
      const entry = list[i]
      if (entry.removed) {
        for (let j = i + 1; j < list.length; j++) list[j - 1] = list[j]
        list.pop()
        continue
      }
      try {
        entry.tick.call(entry.target, elapsed)
      } catch (error) {
        this.onError(error)
      }
    }
  }

  private find(tick: BattleTick, target: object): Entry | null {
    const { list } = this
    for (let i = list.length - 1; i >= 0; i--) if (list[i].target === target && list[i].tick === tick) return list[i]
    return null
  }
}
