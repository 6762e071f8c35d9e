import { stage } from '#engine'
import { dataHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'

type View = typeof import('./advancePrisonNextPanel.view').default

/** In pixels; the car moves by `step` each tick. */
const CAR = { from: 576, to: 256, step: 18 }
const ROPE_STEP = 4
const DOTS_A_TICK = 0.15

/** The short ride from one base to the next. It closes by itself. */
export class AdvancePrisonNextPanel extends BasePanel<View> {
  private ticks = 0
  private carY = CAR.from
  private ropeStep = ROPE_STEP
  private ropes!: TUINode[]
  private dots!: TUINode[]

  override initUI(): void {
    this.ropes = ([1, 2, 3, 4] as const).map(i => this.ui[`shengzi${i}`])
    this.dots = ([1, 2, 3, 4, 5, 6] as const).map(i => this.ui[`dian${i}`])
    this.startTick(this.ride)
  }

  private ride(): void {
    // The pictures may still load: the ride begins when it can be seen.
    if (this.component && stage.screen?.awaits(this.component)) return
    const lit = Math.floor(++this.ticks * DOTS_A_TICK) % (this.dots.length + 1)
    for (let i = 0; i < this.dots.length; i++) this.dots[i].setVisible(i < lit)
    if (this.carY <= CAR.to) {
      this.stopTick(this.ride)
      dataHub.advancePrisonInfo.onAwardBackEvt()
      this.closePanel()
      return
    }
    this.carY -= CAR.step
    this.ui.dianti.doMove(0, -CAR.step)
    if (this.ticks % 2 === 1) this.ropeStep = -this.ropeStep
    for (const rope of this.ropes) rope.doMove(0, this.ropeStep)
  }
}
