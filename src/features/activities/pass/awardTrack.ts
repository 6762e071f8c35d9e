import { ItemInfo } from '#state/itemInfo'

/** Steps with free and paid awards: the levels of a pass, or the gates of the gate pass. */
export abstract class AwardTrack<Step> {
  abstract isReached(step: Step): boolean
  abstract isClaimed(step: Step, isFree: boolean): boolean
  /** Whether the paid awards are unlocked. */
  abstract isBought(step: Step): boolean
  abstract awardsOf(step: Step, isFree: boolean): readonly ItemInfo[]

  canClaim(step: Step, isFree: boolean): boolean {
    return this.isReached(step) && !this.isClaimed(step, isFree) && (isFree || this.isBought(step))
  }

  hasAward(step: Step): boolean {
    return this.canClaim(step, true) || this.canClaim(step, false)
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
