import type { ItemInfo } from '#state/itemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import type { Holds, Layout, MadeBy, rankAwardPage } from '#view'
import { LaddersText } from '../laddersText.table'

type Shared = MadeBy<typeof rankAwardPage<[]>>

/** Text ids of the two tabs. */
export const AwardPeriod = {
  day: { titleId: LaddersText.ownDailyAward, tipsId: LaddersText.dailyAwardRule, timeId: LaddersText.dailySettlementIn },
  season: { titleId: LaddersText.ownSeasonAward, tipsId: LaddersText.seasonAwardRule, timeId: LaddersText.seasonEndsIn },
} as const
type Period = (typeof AwardPeriod)[keyof typeof AwardPeriod]

/** Base of tabs that list awards by rank, the player's own awards, and the time until they are paid. See `rankAwardPage`. */
export abstract class RankAwardPage<V extends Layout & Holds<Shared>> extends BasePanel<V> {
  /** Gap between the player's own awards. */
  protected readonly awardGap: number = 0
  private countDown: CountDownUtil | null = null

  protected drawPeriod({ titleId, tipsId, timeId }: Period, secondsLeft: number, ownAwards: readonly ItemInfo[] = []): void {
    const { ui } = this as TUINode as TUINode<Shared>
    this.setTouchThrough(true)
    ui['own/titleLabel'].setStringById(titleId)
    ui.tipsLabel.setStringById(tipsId)
    ui['own/itemList'].setItems(ownAwards, { gap: this.awardGap })
    const timeEndCb = () => ui.timeLabel.setString('已结束')
    this.countDown ??= countDownOn(ui.timeLabel, TimeFormat.twoUnits, 0, timeId)
    this.countDown.start(secondsLeft, null, timeEndCb, null, this)
  }
}
