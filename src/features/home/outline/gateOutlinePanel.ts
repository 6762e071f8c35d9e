import { SharedText } from '#core/text/sharedText.table'
import type { Node2D } from '#engine'
import { dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { type CountDownUtil, countDownOn } from '#ui/widgets/countDownUtil'
import { AwardRow } from '../awardRow'
import { HomeText } from '../homeText.table'
import { OutlineScene } from './outlineScene'

type View = typeof import('./gateOutlinePanel.view').default
type Params = PanelParams['gateOutlinePanel']

const SECONDS_SHOWN = 20
const ROW = { step: 121, cell: 116, room: 720 }
const HOP = { top: 715, bottom: 722, step: 3 }

/** The gates that the team passed while the player was away. */
export class GateOutlinePanel extends BasePanel<View, Params> {
  private readonly awards = new AwardRow(ROW.step, 0.7)
  private scene!: OutlineScene
  private countDown!: CountDownUtil
  /** The letters above the awards, which jump one after the other. */
  private lines: Node2D[] = []
  private lineIndex = 0
  private lineStep = -HOP.step

  override initUI(): void {
    this.ui.sureBtn.addTouchCallBack(this.closePanel, this)
    this.countDown = countDownOn(this.ui.leftTimeLabel, null, 0, HomeText.closesIn)
    this.countDown.needsViewer = true
    this.lines = ([0, 1, 2, 3, 4] as const).map(i => this.ui[`line${i}`].component!)
    this.scene = new OutlineScene(this.ui.zhezhaocengContent)
    this.startTick(this.tick)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    const { ui } = this
    const gate = dataHub.selfPlayerInfo.currentGateId
    const [before, seconds, awards] = params ?? [gate, 0, []]
    ui.gateLabel1.setStringById(SharedText.gate, before)
    ui.gateLabel3.setStringById(SharedText.gate, gate)
    ui.gateLabel2.setStringById(HomeText.gatesPassedAway, gate)
    ui.timeLabel.setStringById(HomeText.awayFor, dataHub.systemDateInfo.secondsToDateString2(seconds))
    this.awards.show(ui.cellPos, awards)
    if (awards.length > 0) ui.cellPos.setPosition((ROW.room - (awards.length - 1) * ROW.step - ROW.cell) / 2)
    this.countDown.start(SECONDS_SHOWN, null, this.closePanel, undefined, this)
    dataHub.gateOutlineData = null
  }

  private tick(): void {
    this.scene.step()
    const line = this.lines[this.lineIndex]
    line.y = Math.min(Math.max(line.y + this.lineStep, HOP.top), HOP.bottom)
    if (line.y === HOP.top) this.lineStep = HOP.step
    else if (line.y === HOP.bottom) {
      this.lineStep = -HOP.step
      this.lineIndex = (this.lineIndex + 1) % this.lines.length
    }
  }
}
