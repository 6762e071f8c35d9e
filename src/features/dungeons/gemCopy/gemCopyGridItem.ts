import { platform } from '#core/platform'
import { ease } from '#engine/tweens'
import { dataHub, managerHub } from '#hubs'
import type { Disposable } from '#ui/kit/owner'
import { TUINode } from '#ui/kit/tuiNode'
import type { RowOf } from '#view'
import { DungeonsText } from '../dungeonsText.table'
import type { GemCell } from './gemCopyInfo'
import { CellState, GridMode } from './messages'

type View = typeof import('./gemCopyMainPanel.view').default

export const gemPicture = (name: string): string => `resources/ui/gemCopyMainPanel/gemCopyMainPanel/${name}.png`

/** The y of an opening cell's top in each frame of its bounce. */
const BOUNCE = [0, -8, -16, -8, 0, 6, 0, -6, -8]
const REST = -8
const SIZE = 121
const BURST_EFFECT = 500041
/** Sparks that fly to the boss's bar. `goal` is a point of the effect parent. */
const SPARKS = { effect: 500042, count: 5, ms: 500, goal: { x: 360, y: 552 } }

/** One cell of the grid. */
export class GemCopyGridItem extends TUINode<RowOf<View, 'girdItem'>> {
  private cell: GemCell | null = null
  private frame = 0
  /** The effects and flights of the running animation. */
  private running: Disposable[] = []
  private hideTip: (() => void) | null = null

  /** The effect parent has the coordinates of the cell's own parent. */
  constructor(
    private readonly cellId: number,
    private readonly effectParent: TUINode,
  ) {
    super()
  }

  setCallBack(hideTip: () => void): void {
    this.hideTip = hideTip
  }

  override initUI(): void {
    this.addTouchCallBack(this.nodeClick, this)
  }

  override resetView(): void {
    this.updateData(false)
  }

  isOpen(): boolean {
    return this.cell !== null
  }

  isBox(): boolean {
    return this.cell?.state === CellState.box
  }

  getNum(): number {
    return this.cell?.num ?? 0
  }

  updateData(animate: boolean): void {
    this.cell = dataHub.gemCopyInfo.getDataById(this.cellId)
    if (!this.component) return
    const { ui } = this
    this.stopAnimation()
    ui.difault.setVisible(!this.isOpen())
    ui.openDi.setVisible(this.isOpen())
    ui.open.setVisible(this.isOpen())
    ui.openDi.setSkin(gemPicture(this.isBox() ? 'gezibaoxiang1d' : 'gezishuzi1d'))
    ui.open.setSkin(gemPicture(this.isBox() ? 'gezibaoxiang2' : 'gezishuzi2'))
    ui.open.setPosition(null, REST)
    this.showContent(!animate)
    if (animate && this.isOpen()) this.startTick(this.bounceTick)
  }

  private showContent(flag: boolean): void {
    const { ui } = this
    const number = flag && this.isOpen() && !this.isBox() ? String(this.getNum()) : ''
    ui.grayIcon.hide()
    ui.icon.setVisible(flag && this.isBox())
    ui.flag.setVisible(flag && this.isBox())
    ui.num.setString(number)
    ui.numDi.setString(number)
  }

  // ---- the opening

  private bounceTick(): void {
    if (this.frame < BOUNCE.length) {
      this.ui.open.setPosition(null, BOUNCE[this.frame++])
      return
    }
    this.stopTick(this.bounceTick)
    // While effects are switched off, an effect never reports its end.
    const burst = this.isBox() && !dataHub.pinbitexiao ? this.spawnEffect(BURST_EFFECT, SIZE / 2, SIZE / 2) : null
    if (!burst) {
      this.showContent(true)
      return
    }
    this.ui.grayIcon.show()
    burst.setCompleteCallBack(this.sendSparks, this)
    this.running.push(burst)
  }

  private sendSparks(): void {
    const { x, y } = this.getPosition()
    const scatter = () => 1 + Math.floor(platform.random() * SIZE)
    let flying = SPARKS.count
    for (let i = 0; i < SPARKS.count; i++) {
      const spark = this.effectParent.spawnEffect(SPARKS.effect, x + scatter(), y + scatter())
      const done = () => {
        spark?.dispose()
        if (--flying === 0) this.showContent(true)
      }
      if (!spark) done()
      else {
        const flight = this.tween(spark, SPARKS.goal, SPARKS.ms, { ease: ease.circInOut, done })
        this.running.push({ dispose: () => flight.stop() }, spark)
      }
    }
  }

  private stopAnimation(): void {
    this.stopTick(this.bounceTick)
    this.frame = 0
    for (const effect of this.running.splice(0)) effect.dispose()
  }

  nodeClick(): void {
    const { tipsManager, gemCopyMessageSender } = managerHub
    this.hideTip?.()
    if (this.isOpen()) tipsManager.showFloatDesc(this.isBox() ? DungeonsText.boxFoundAlready : DungeonsText.digitMeaning)
    else if (dataHub.gemCopyInfo.curLeftHp <= 0) tipsManager.showFloatDesc(DungeonsText.energyBackAtMidnight)
    else gemCopyMessageSender.sendOpenDot(GridMode.cell, this.cellId)
  }
}
