import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { drawPackButton } from '#features/payments/pack/packRow'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { ActivitiesText } from '../activitiesText.table'
import { drawTrackPart } from '../pass/trackPart'
import { filledHeight, gatePass, offerText, ROW_HEIGHT, trackOf } from './gatePassRules'
import type { GateTokenTemplateInfo } from './gateTokenTemplateList'

type View = typeof import('./tongGuanZhanLingPanel.view').default

const CLAIMABLE_EFFECT = 510004

const hasAwards = () => (managerHub.redDotManager.popCounts.get(RedDot.tongGuanZhanLing) ?? 0) > 0

/** A gate with its awards and its part of the track. */
class TongGuanZhanLingItem extends rowsIn<View>('tongGuanZhanLingPanel').item<GateTokenTemplateInfo> {
  override initUI(): void {
    this.listen(dataHub.selfPlayerInfo, EventType.Gate_Update, this.resetView)
  }

  override resetView(): void {
    const { ui, data: step } = this
    const paid = gatePass.awardsOf(step, false)
    ui.gateLabel.setString(step.gate)
    this.drawTrack()
    this.drawAward(1, true, gatePass.awardsOf(step, true)[0])
    for (const place of [2, 3] as const) {
      this.drawAward(place, false, paid[place - 2])
      ui[`lock${place}`].setVisible(!gatePass.isBought() && !!paid[place - 2])
    }
  }

  private drawTrack(): void {
    const gates = gatePass.steps.map(({ gate }) => gate)
    const height = this.index === gates.length - 1 ? ROW_HEIGHT / 2 : ROW_HEIGHT
    const filled = filledHeight(gates, dataHub.selfPlayerInfo.currentGateId)
    drawTrackPart(this.ui, height, filled - this.index * ROW_HEIGHT)
    this.ui.litDot.setVisible(gatePass.isReached(this.data))
  }

  private drawAward(place: 1 | 2 | 3, isFree: boolean, award: ItemInfo | undefined): void {
    if (!award) return
    const { data: step } = this
    const cell = showItem(this.ui[`gridPos${place}`], award)
    if (gatePass.isClaimed(step, isFree)) cell.setSelect(true, true, 'icon_gouGZ')
    if (!gatePass.canClaim(step, isFree)) return
    cell.setEffect(true, CLAIMABLE_EFFECT, 2, 2)
    cell.setReddot(true, 125, 1)
    cell.addTouchCallBack(() => managerHub.wonderActivityMessageSender.sendTongGuanZhanLingAwardGet(step.gate, trackOf(isFree)))
  }
}

/** The pass whose steps are gates of the main line. */
export class TongGuanZhanLingPanel extends BasePanel<View> {
  override __isZButtom = true
  private isScrolled = false

  override initUI(): void {
    const { ui } = this
    ui.btn.addTouchCallBack(this.onBtnClick, this)
    ui.goBtn.addTouchCallBack(this.goToFight, this)
    ui.ruleBtn.addTouchCallBack(() => this.showPanel(PanelId.playerRullerPanel, { desc: text(ActivitiesText.gatePassRules) }))
    ui['overview/btn'].addTouchCallBack(this.showOverview, this)
  }

  override initEvent(): void {
    this.listen(dataHub.wonderActivityInfo, EventType.TongGuanZhanLing_Update, this.updateView)
    this.listen(dataHub.selfPlayerInfo, EventType.Gate_Update, this.updateGate)
    this.listen(managerHub.gameDispatcher, EventType.Common_RedDot_Update, id => {
      if (id === RedDot.tongGuanZhanLing) this.updateBtn()
    })
  }

  /** Scrolls here, not in `initUI`, since the list now has its final height. */
  override setParams(): void {
    super.setParams()
    this.updateView()
  }

  override onDormancy(): void {
    super.onDormancy()
    this.isScrolled = false
  }

  private updateView(): void {
    this.ui.itemList.setRows(gatePass.steps, TongGuanZhanLingItem, {
      scrollTo: this.isScrolled ? 'same' : gatePass.rowToShow(gatePass.steps),
    })
    this.isScrolled = true
    this.ui.overview.setVisible(gatePass.isBought())
    this.updateGate()
    this.updateBtn()
  }

  private updateGate(): void {
    this.ui.gateLabel.setStringById(ActivitiesText.gatesPassed, dataHub.selfPlayerInfo.currentGateId)
  }

  private updateBtn(): void {
    if (gatePass.isBought()) drawPackButton(this.ui, { label: text(SharedText.claimAll), state: hasAwards() ? 'claim' : 'done' })
    else drawPackButton(this.ui, { label: offerText(gatePass.steps[0]), state: 'buy' })
  }

  private onBtnClick(): void {
    if (!gatePass.isBought()) this.showPanel(PanelId.tongGuanZhanLingBuyPanel)
    else if (hasAwards()) managerHub.wonderActivityMessageSender.sendTongGuanZhanLingAwardGet(0, 0)
  }

  private showOverview(): void {
    this.showPanel(PanelId.progressRewardsPeviewPanel, gatePass.preview(gatePass.steps))
  }

  private goToFight(): void {
    this.closePanel()
    managerHub.uiManager.showPanel(PanelId.fightPanel)
  }
}
