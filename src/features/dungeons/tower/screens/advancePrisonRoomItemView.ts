import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { powerText } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { rowsIn } from '#ui/kit/listRow'
import { DungeonsText } from '../../dungeonsText.table'
import { floatText, showRolePicture } from '../../shared/copyParts'
import { BoxState, boxProgress, FLOORS_A_BASE, towerPower, towerRow } from '../towerRules'

type View = typeof import('./advancePrisonMainPanel.view').default

/** The id of a box row is `BOX_ROW` plus its base; the id of a floor row is the floor. */
export const BOX_ROW = 1_000_000
const VAULT = 'resources/ui/advancePrisonMainPanel/advancePrisonMainPanel/vault.png'
const FINGER = { effect: 500012, x: 50, y: -50, ms: 1500 }
const PULSE_TICKS = 40

/** A floor of the tower with its guard, or the room with the box of a base. */
export class AdvancePrisonRoomItemView extends rowsIn<View>('advancePrisonMainPanel').roomItemView<number> {
  private isSelected = false
  private pulseTick = 0
  private finger: EffectObj2D | null = null

  private get isBox(): boolean {
    return this.data > BOX_ROW
  }

  private get progress(): number {
    return boxProgress(this.data - BOX_ROW, dataHub.advancePrisonInfo.towerId)
  }

  /** The box state; `none` until the last floor of the base is passed. */
  private get boxState(): number {
    return this.progress >= FLOORS_A_BASE ? dataHub.advancePrisonInfo.passBaseType : BoxState.none
  }

  override initUI(): void {
    const { ui } = this
    ui.renwu.setVisible(!this.isBox)
    ui.baoxiang.setVisible(this.isBox)
    ui['renwu/kuangLayer'].addTouchCallBack(this.onGuardClick, this)
    ui['baoxiang/baoxiang1'].addTouchCallBack(this.onBoxClick, this)
    ui['baoxiang/baoxiang2'].addTouchCallBack(this.onBoxClick, this)
    this.setSelect(this.isSelected)
    if (!this.isBox) return
    ui.roomBg.setSkin(VAULT)
    this.listen(dataHub.advancePrisonInfo, EventType.Advance_Prison_Info, this.resetView)
    this.listen(dataHub.advancePrisonInfo, EventType.Advance_Prison_GetAwardTip, this.showFinger)
  }

  override resetView(): void {
    if (!this.component) return
    if (this.isBox) this.drawBox()
    else this.drawFloor()
  }

  private drawFloor(): void {
    const { ui, data: floor } = this
    const isPassed = floor <= dataHub.advancePrisonInfo.towerId
    ui.floorLabel.setStringById(SharedText.floor, floor)
    ui['renwu/clear'].setVisible(isPassed)
    ui['renwu/kuangLayer'].setVisible(!isPassed)
    ui['renwu/fightLabel'].setString(isPassed ? '' : powerText(towerPower(floor)))
    if (!isPassed) showRolePicture(ui['renwu/kuangLayer/roleIcon'], towerRow(floor)?.showRole ?? 0)
  }

  private drawBox(): void {
    const { ui, progress } = this
    const isClaimed = this.boxState === BoxState.claimed
    ui.floorLabel.setStringById(DungeonsText.treasury)
    ui['baoxiang/barImg'].setPercent(progress / FLOORS_A_BASE)
    ui['baoxiang/propressLabel'].setString(`${progress}/${FLOORS_A_BASE}`)
    ui['baoxiang/baoxiang1'].setReddot(dataHub.advancePrisonInfo.hasAward())
    ui['baoxiang/baoxiang1'].setVisible(!isClaimed)
    for (const part of ['baoxiang2', 'isReceive', 'texiaoshiyi'] as const) ui[`baoxiang/${part}`].setVisible(isClaimed)
  }

  setSelect(flag: boolean): void {
    this.isSelected = flag
    if (!this.component) return
    this.ui.selectBg.setVisible(flag)
    this.ui.selectImg.setVisible(flag)
    this.pulseTick = 0
    if (flag) this.startTick(this.pulse)
    else this.stopTick(this.pulse)
  }

  private pulse(): void {
    this.pulseTick = (this.pulseTick + 1) % PULSE_TICKS
    this.ui.selectImg.setAlpha(Math.abs(1 - (2 * this.pulseTick) / PULSE_TICKS))
  }

  private showFinger(): void {
    this.finger ??= this.ui['baoxiang/propressLabel'].spawnEffect(FINGER.effect, FINGER.x, FINGER.y)
    this.finger?.show()
    this.startTimer(FINGER.ms, this.hideFinger)
  }

  private hideFinger(): void {
    this.finger?.hide()
  }

  private onGuardClick(): void {
    if (this.data > dataHub.advancePrisonInfo.towerId) managerHub.uiManager.showPanel(PanelId.advancePrisonInfoPanel, [this.data])
  }

  private onBoxClick(): void {
    if (this.boxState === BoxState.waits) managerHub.copyMessageSender.sendAdvanceePrisonReceiveAward()
    else if (this.boxState === BoxState.claimed) floatText(SharedText.nothingToClaim)
    else
      managerHub.uiManager.showPanel(PanelId.awardsTipPanel, [
        text(DungeonsText.treasuryCondition),
        configHub.conditionTemplateList.getAdvancePrisonAwards(),
      ])
  }
}
