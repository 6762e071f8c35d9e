/*
 * Slides a banner down from above, stamps it, fades it out and closes the panel. The steps are
 * chained through the `done` callbacks of the tweens, so nothing outside has to time them. The
 * parameters fill in the texts and tell the server which task was shown.
 */
import { EventType } from '#config/eventType.table'
import { ease } from '#engine/tweens'
import { managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { MissionItemInfo } from './missionInfoList'

type View = typeof import('./mainTaskTip.view').default

/**
 * The layer is 121 high, so at y = -121 it lies just above its parent's top edge.
 */
const SLIDE = { from: -121, to: 20 }
const STAMP_SCALE = 1.5
/** Duration of each step: the slide, the stamp and the pause after it. */
const STEP_MS = 500
/** The end of the pause, in which the tip fades. */
const FADE_MS = 200

/** Shows for a moment that the main task is complete. */
export class MainTaskTip extends BasePanel<View, MissionItemInfo> {
  override initUI(): void {
    const { layer, 'layer/stamp': stamp } = this.ui
    stamp.setAnchor(0.5, 0.5)
    stamp.hide()
    layer.setPosition(null, SLIDE.from)
    this.tween(layer.component!, { y: SLIDE.to }, STEP_MS, { ease: ease.quadOut, done: () => this.stamp() })
  }

  override initEvent(): void {
    this.listen(managerHub.gameDispatcher, EventType.Panel_show, this.setZTop)
  }

  override setParams(task: MissionItemInfo): void {
    super.setParams(task)
    this.setMouseThrough(true)
    managerHub.missionMessageSender.sendShowMainTaskId(task.taskId)
    const { contentStr = '', needCount = 0 } = task.template ?? {}
    this.ui['layer/titleLabel'].setString(contentStr)
    // The count may pass the goal: 305 of 300 is shown as 300/300.
    this.ui['layer/progressLabel'].setString(`${Math.min(task.count, needCount)}/${needCount}`)
  }

  private stamp(): void {
    const stamp = this.ui['layer/stamp']
    stamp.show()
    stamp.setScale(STAMP_SCALE, STAMP_SCALE)
    // The fade waits 500 - 200 = 300 ms, so the wait and the fade together last one step.
    const close = { delay: STEP_MS - FADE_MS, done: () => this.closePanel() }
    const done = () => this.tween(this.ui.layer.component!, { alpha: 0 }, FADE_MS, close)
    this.tween(stamp.component!, { scaleX: 1, scaleY: 1 }, STEP_MS, { ease: ease.quadOut, done })
  }
}
