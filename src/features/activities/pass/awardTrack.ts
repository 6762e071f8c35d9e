import { ItemInfo } from '#state/itemInfo'

/** Steps with free and paid awards: the levels of a pass, or the gates of the gate pass. */
export abstract class AwardTrack<Step> {
  abstract isReached(step: Step): boolean
  abstract isClaimed(step: Step, isFree: boolean): boolean
  /** Whether the paid awards are unlocked. */
  abstract isBought(step: Step): boolean
  abstract awardsOf(step: Step, isFree: boolean): readonly ItemInfo[]
  /** The row at which a list of the steps opens. */
  abstract rowToShow(steps: readonly Step[]): number

  canClaim(step: Step, isFree: boolean): boolean {
    return this.isReached(step) && !this.isClaimed(step, isFree) && (isFree || this.isBought(step))
  }

  hasAward(step: Step): boolean {
    return this.canClaim(step, true) || this.canClaim(step, false)
  }

  /** The unclaimed awards of the reached steps. The paid ones are included before they are bought, to show what that would give. */
  waiting(steps: readonly Step[]): ItemInfo[] {
    return this.sum(steps, (step, isFree) => this.isReached(step) && !this.isClaimed(step, isFree))
  }

  /** The parameters of the preview: the claimed awards, and all awards. */
  preview(steps: readonly Step[]): { list1: ItemInfo[]; list2: ItemInfo[] } {
    const list1 = this.sum(steps, (step, isFree) => this.isReached(step) && this.isClaimed(step, isFree))
    return { list1, list2: this.sum(steps) }
  }

  /** The awards of several steps, one new item for each kind. */
  sum(steps: readonly Step[], isWanted: (step: Step, isFree: boolean) => boolean = () => true): ItemInfo[] {
    const sums = new Map<number, ItemInfo>()
    for (const step of steps)
      for (const isFree of [true, false])
        for (const { tempId, count } of isWanted(step, isFree) ? this.awardsOf(step, isFree) : []) {
          const sum = sums.get(tempId)
          if (sum) sum.count += count
          else sums.set(tempId, ItemInfo.of(tempId, count))
        }
    return [...sums.values()]
  }
}
