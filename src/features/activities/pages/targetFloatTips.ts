import { EventType } from '#config/eventType.table'
import { platform } from '#core/platform'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import type { ActivityTargetRecord } from '../week/activityRecords'
import { nextGoal } from '../week/targetRules'

type View = typeof import('./targetFloatTips.view').default

const SHOWN_MS = 1500

/** The progress towards an activity's next target, shown for a moment above everything. */
export class TargetFloatTips extends BasePanel<View, PanelParams['targetFloatTip']> {
  /** In frame time. */
  private startTime = 0

  override initUI(): void {
    this.setMouseThrough(true)
    this.ui.maskBar.setBarLabel(this.ui.scoreLabel)
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, EventType.WeekActivity_TargetInfo, this.updateView)
    this.listen(managerHub.gameDispatcher, EventType.Panel_show, this.updateZTop)
  }

  override setParams(params?: PanelParams['targetFloatTip']): void {
    super.setParams(params)
    if (params) this.updateView(...params)
  }

  updateZTop(): void {
    this.setZTop()
  }

  /** If no goal is left, the tip keeps showing the previous one. */
  updateView([record]: ActivityTargetRecord[], slot: number): void {
    const next = nextGoal(record, slot)
    if (next) {
      this.ui.titleLabel.setString(next.title)
      this.ui.maskBar.setPercentNum(next.current, next.goal)
      this.startTime = platform.frame.now
    }
    this.startTick(this.tick)
  }

  private tick(): void {
    if (platform.frame.now - this.startTime >= SHOWN_MS) this.closePanel()
  }
}
