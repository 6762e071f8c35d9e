import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { text } from '#core/text/yuyanbaoManager'
import { TaskId } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { ShopsText } from '../shopsText.table'
import { tapCard } from './cardOffer'
import { growFigure } from './growFigure'
import { dailyAwardOf, privilegeLines, supremeOffer } from './supremeOffer'
import { SupremePrivilegeItem } from './supremePrivilegeItem'

type View = typeof import('./supremePrivilegePanel.view').default

const BUY = { button: ShopsText.activateFor, awards: ShopsText.gainOnActivation }
const UPGRADE = { button: ShopsText.upgradeFor, awards: ShopsText.gainOnUpgrade }
/** Height of the label of the tier, whose text stands in its middle. It lies on a plate, which has room for a second line. */
const TIER_HEIGHT = { aboveDays: 37, alone: 73 }
const [NO_TIER, HELD_TIER, DAYS_LEFT, AT_CAP] = [
  ShopsText.activateSupreme,
  ShopsText.supremeRank,
  ShopsText.daysLeft,
  ShopsText.supremeTimeFull,
]

/** The six paid tiers: the privileges of the player's tier, and the button to buy the next one. */
export class SupremePrivilegePanel extends BasePanel<View> {
  override __isZButtom = true

  override initUI(): void {
    const { ui } = this
    growFigure(ui.hero)
    ui.dailyLabel.setStringById(ShopsText.dailyAwards)
    ui.privilegeLabel.setStringById(ShopsText.privileges)
    ui.upArrow.setAnchor(0.5, 0.5)
    ui.upArrow.setRotation(180)
    ui.privilegeList.setArrow(ui.upArrow, ui.downArrow)
    ui.dailyDot.registerRedDotIds([RedDot.supremePrivilegeRed], true)
    ui.previewBtn.setString(text(ShopsText.nextPreview))
    ui.previewBtn.addTouchCallBack(() => this.showPanel(PanelId.privilegePreviewView, [supremeOffer().type]))
    ui.buyBtn.addTouchCallBack(this.onBuyClick, this)
  }

  override initEvent(): void {
    // The second event reports which tier's award was claimed today.
    this.listen(dataHub.wonderActivityInfo, [EventType.Privilege_Info_Update, EventType.DailyAttendance_Info], this.resetView)
  }

  override setParams(): void {
    super.setParams()
    const task = configHub.taskTemplateList.getInfo(TaskId.OpenSuperPrivilege_Id)
    if (task) managerHub.missionMessageSender.sendClientFinish(task.condition, task.needId)
    dataHub.wonderActivityInfo.setSupremePrivilegeRed()
  }

  override resetView(): void {
    const { ui } = this
    const { type, rank, isHeld, daysLeft, isClaimable, isCapped, hasPreview, isUpgrade, sold, product } = supremeOffer()
    ui.activeImg.setVisible(isHeld)
    ui.inactiveImg.setVisible(!isHeld)
    ui.tierLabel.setString(isHeld ? text(HELD_TIER, rank) : text(NO_TIER))
    ui.tierLabel.setSize(null, isHeld ? TIER_HEIGHT.aboveDays : TIER_HEIGHT.alone)
    ui.dayLabel.setString(isHeld ? text(DAYS_LEFT, daysLeft) : '')
    const daily = showItem(ui.dailyPos, dailyAwardOf(type))
    daily.setShowGou(!isClaimable)
    daily.addTouchCallBack(() => this.onAwardClick(daily))
    ui.privilegeList.setRows(privilegeLines(type), SupremePrivilegeItem)
    ui.previewBtn.setVisible(hasPreview)
    const texts = isUpgrade ? UPGRADE : BUY
    ui.payLabel.setStringById(texts.awards)
    ui.payList.setItems(configHub.awardTemplateList.getNeedSexAwardList(sold?.getShowPayAward() ?? []), { align: 'center' })
    ui.buyBtn.setString(product ? text(texts.button, product.showPrice) : '')
    ui.buyBtn.setGray(isCapped)
  }

  private onAwardClick(cell: ItemGrid): void {
    const { type, isHeld } = supremeOffer()
    if (isHeld) tapCard(type)
    else cell.showTip()
  }

  private onBuyClick(): void {
    const { isCapped, product } = supremeOffer()
    if (isCapped) managerHub.tipsManager.showFloatDesc(AT_CAP)
    else managerHub.rechargeManager.showPay(product)
  }
}
