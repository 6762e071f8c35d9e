import type { DelayActionInfo } from '../delayActionInfo'
import type { SkillItem } from './skillItem'

export type DelayedAction = DelayActionInfo<SkillItem>

/** Phases that wait for a bullet or a fixed delay. Those that are due together apply from the back of the list. */
export class DelayedActions {
  private readonly waiting: DelayedAction[] = []
  private readonly due: DelayedAction[] = []

  isEmpty(): boolean {
    return this.waiting.length === 0
  }

  addFirst(action: DelayedAction): void {
    this.waiting.unshift(action)
  }

  addLast(action: DelayedAction): void {
    this.waiting.push(action)
  }

  /** `apply` may add actions, which wait for the next call, or clear them all. */
  applyDue(now: number, apply: (action: DelayedAction) => void): void {
    const { waiting, due } = this
    let kept = 0
    for (const action of waiting) {
      if (action.time <= now) due.push(action)
      else waiting[kept++] = action
    }
    if (due.length === 0) return
    waiting.length = kept
    while (due.length > 0) apply(due.pop()!)
  }

  clear(): void {
    this.waiting.length = 0
    this.due.length = 0
  }
}
