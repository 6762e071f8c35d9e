import { shortNumber } from '#core/text/sharedTexts'
import { type MissionItemInfo, TaskState } from '#features/profile/mission/missionInfoList'
import type { TaskActiveTemplateInfo } from '#features/profile/mission/taskActiveTemplateList'
import { drawTaskButton, runActivityTask } from '#features/profile/mission/taskButton'
import { TaskType } from '#features/profile/mission/taskType.table'
import { managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { rowsIn } from '#ui/kit/listRow'
import { drawRowCard } from '#ui/kit/rowCard'
import type { TUINode } from '#ui/kit/tuiNode'
import { awardOf, BLOCK, isClaimed, isWaiting, tripScore } from './tripRules'

type View = typeof import('./adventureTripPanel.view').default

const rows = rowsIn<View>('adventureTripPanel')
const CLAIMABLE_EFFECT = 500001

/** Claims every award that the score has reached. */
export const claimTripAwards = (): void => managerHub.missionMessageSender.sendActiveAward(TaskType.AdventureTrip_Type)

export class AdventureTripTaskItem extends rows.taskItem<MissionItemInfo> {
  override initUI(): void {
    this.ui.titleLabel.setRich(true)
    this.ui.btn.addTouchCallBack(() => runActivityTask(this.data))
  }

  override resetView(): void {
    const { ui, data: task } = this
    const { template } = task
    const state = task.getState()
    drawTaskButton(ui.btn, state)
    drawRowCard({ bg: ui.bg, cover: ui.mask }, state === TaskState.claimable, state === TaskState.claimed)
    ui.titleLabel.setAlpha(state === TaskState.claimed ? 0.5 : 1)
    if (!template) return
    ui.titleLabel.setString(template.contentStr)
    ui.scoreLabel.setString(`x${template.active}`)
    ui.progressLabel.setString(
      `进度：(${shortNumber(Math.min(task.count, template.needCount))}/${shortNumber(template.needCount)})`,
    )
  }

  override getGuideNode(): TUINode | null {
    return this.component && this.ui.btn
  }
}

/** An award of the track, with its point on the bar. */
export class AdventureTripAwardTrackItem extends rows.trackItem<TaskActiveTemplateInfo> {
  private grid!: ItemGrid
  private effect: EffectObj2D | null = null

  override initUI(): void {
    this.ui.scoreLabel.setString(this.data.score)
    this.grid = showItem(this.ui.gridPos, awardOf(this.data))
    this.grid.addTouchCallBack(() => (tripScore().hasClaimable ? claimTripAwards() : this.grid.showTip()))
  }

  override resetView(): void {
    const { ui, data: row } = this
    const isBig = (this.index + 1) % BLOCK === 0
    const isReached = tripScore().score >= row.score
    ui.dot.setVisible(!isBig && !isReached)
    ui.litDot.setVisible(!isBig && isReached)
    ui.star.setVisible(isBig && !isReached)
    ui.litStar.setVisible(isBig && isReached)
    this.grid.setSelect(isClaimed(row), true)
    if (isWaiting(row)) this.effect ??= ui.effectPos.spawnEffect(CLAIMABLE_EFFECT)
    else {
      this.effect?.dispose()
      this.effect = null
    }
  }
}

/** The bar below the points; its record is its length and that of its fill. */
export class AdventureTripBar extends rows.bar<readonly [length: number, filled: number]> {
  override initUI(): void {
    this.setZOrder(-1)
  }

  override resetView(): void {
    const [length, filled] = this.data
    this.ui.track.setSize(length)
    this.ui.fill.setVisible(filled > 0)
    if (filled > 0) this.ui.fill.setSize(filled)
  }
}
