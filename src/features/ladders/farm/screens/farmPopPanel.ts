import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn } from '#ui/widgets/countDownUtil'
import { LaddersText } from '../../laddersText.table'
import { type FarmPhase, farmPhase, isFarmOpen, isFighting } from '../farmRules'

type View = typeof import('./farmPopPanel.view').default

const CLOCK_TEXTS: Record<FarmPhase['kind'], number> = {
  fight: LaddersText.farmWarRuns,
  lastFight: LaddersText.farmWarRuns,
  rest: LaddersText.farmWarStartsIn,
  settling: LaddersText.farmWarSettles,
  over: LaddersText.farmWarEnded,
}

/** Shows the present phase of the war, with a button to the farms. */
export class FarmPopPanel extends BasePanel<View> {
  private clock!: CountDownUtil

  override initUI(): void {
    const { guoyuannongchang, kuang, gou, checkBoxLabel, btn, timeLabel } = this.ui
    this.clock = countDownOn(timeLabel)
    guoyuannongchang.setTouchEnable(true)
    kuang.setSelectIcon(gou)
    for (const node of [kuang, checkBoxLabel]) node.addTouchCallBack(() => kuang.setSelected(!kuang.getSelected()))
    btn.addTouchCallBack(this.enter, this)
  }

  override setParams(params?: unknown): void {
    super.setParams(params)
    this.ui.kuang.setSelected(false)
  }

  /** Also called when the phase ends. */
  override resetView(): void {
    const { kuang, checkBoxLabel, btn } = this.ui
    const phase = farmPhase()
    this.clock.setLabelFormat(CLOCK_TEXTS[phase.kind])
    this.clock.start(phase.secondsLeft, null, phase.secondsLeft > 0 ? this.resetView : null, null, this)
    btn.setGray(!isFarmOpen(phase))
    for (const node of [kuang, checkBoxLabel]) node.setVisible(isFighting(phase))
  }

  override removeEvent(): void {
    if (this.ui.kuang.getSelected()) AlertType.saveAlert(AlertType.Farm_Pop)
  }

  private enter(): void {
    const phase = farmPhase()
    if (isFarmOpen(phase)) this.showPanel(PanelId.farmMainPanel)
    else managerHub.tipsManager.showFloatDesc(phase.kind === 'over' ? LaddersText.farmWarEnded : LaddersText.farmWarRests)
    this.closePanel()
  }
}
