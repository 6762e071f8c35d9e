import { GuideStep } from '#config/guide/guideStep.table'
import type { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { PanelId as P } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { TREE_ROLE } from '#features/growth/talent/talentTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { drawRowCard } from '#ui/kit/rowCard'
import type { TUINode } from '#ui/kit/tuiNode'
import { HomeText } from '../homeText.table'
import type { FunctionPreviewTemplateInfo } from './functionPreviewTemplateList'

type View = typeof import('./functionPreviewPanel.view').default

const CLAIM_EFFECT = { id: 510002, x: -57, y: 38, scale: 1.3 }
const OPEN = '#2c6b00'

const show = (panelId: number, params?: unknown) => managerHub.uiManager.showPanel(panelId, params)

/** Opens a panel by a jump link, since these start each mode in its own way. */
const follow = (panelId: number) => managerHub.triggerManager.doTriggerByStr(`1$${panelId}$0$0$0$0$0$0`)

/** Systems whose panels can't simply be opened. */
const ways: Readonly<Record<number, () => void>> = {
  [P.heroUpgradePanel]: () => follow(P.heroMainPanel),
  [P.talentMainPanel]: () => show(P.talentMainPanel, [dataHub.talentInfo.TYPE_UPGRADE, TREE_ROLE]),
  [P.materialCopyMainPanel]() {
    managerHub.copyMessageSender.sendMaterialCopyInfo()
    const { copyTypeTemplateList } = configHub
    managerHub.triggerManager.doHandler(copyTypeTemplateList.getInfo(copyTypeTemplateList.MATERIAL_ID)?.trigger)
  },
  [P.leaderEquipOpenTabView]: () => show(P.leaderEquipTabView, [0]),
  [P.gemCopyMainPanel]() {
    if (managerHub.systemOpenTester.isCanShow(P.copyMainPanel, true)) follow(P.gemCopyMainPanel)
  },
}

/** One system: what it is, when it opens, and an award for being there. */
export class FunctionPreviewListItem extends rowsIn<View>('functionPreviewPanel').listItem<FunctionPreviewTemplateInfo> {
  private readonly system = configHub.systemOpenTemplateList.getItem(this.data.openTempId)
  private itemGrid: ItemGrid | null = null

  override initUI(): void {
    this.ui.gou.doMove(3, 2)
    const ground = this.ui.clickBg
    ground.setClickScale(false)
    ground.addTouchCallBack(this.goHandler, this)
    this.ui.gridPos.addTouchCallBack(this.onGridCanGet, this)
  }

  override resetView(): void {
    if (this.system) this.updateItemView(this.system)
    else managerHub.log('找不到系统开放模板：', this.data.openTempId)
  }

  private get isOpen(): boolean {
    return managerHub.systemOpenTester.isCanShow(this.system!.panelId)
  }

  private get isClaimed(): boolean {
    return dataHub.activityInfo.funcPreviewInfo[this.data.index - 1] === 1
  }

  private updateItemView(system: SystemOpenTemplateInfo): void {
    this.ui.funcNameLabel.setStringById(system.name)
    this.ui.descLabel.setStringById(this.data.des)
    this.ui.funcIcon.loadSheetPic(this.data.iconPath, `${system.panelId}`)
    const { isOpen, isClaimed } = this
    const when = this.ui.openLabel
    when.setString(conditionText(system))
    when.setColor(isOpen ? (isClaimed ? UIConst.color_Btn_Brown : OPEN) : UIConst.color_red)
    this.ui.dianjiqianwang.setVisible(isOpen)
    this.ui.jijiangkaiqi.setVisible(!isOpen)
    this.ui.gou.setVisible(isOpen && isClaimed)
    drawRowCard({ bg: this.ui['clickBg/btn'], cover: this.ui.blackBg }, isOpen && !isClaimed, isOpen && isClaimed)
    this.showAward()
    if (isOpen && !isClaimed) when.spawnEffect(CLAIM_EFFECT.id, CLAIM_EFFECT.x, CLAIM_EFFECT.y, CLAIM_EFFECT.scale)
  }

  private showAward(): void {
    const award = this.data.awardList[0]
    if (!award) return
    this.itemGrid = showItem(this.ui.gridPos, award)
    // The place takes the tap: it claims the award.
    this.itemGrid.setTouchEnable(false)
  }

  onGridCanGet(): void {
    if (!this.system) return
    if (!this.isOpen) this.itemGrid?.showTip()
    else if (!this.isClaimed) managerHub.activityMessageSender.funcPreviewGet(this.data.index)
  }

  goHandler(): void {
    const panelId = this.system?.panelId
    if (panelId === undefined || !managerHub.systemOpenTester.isCanShow(panelId, true)) return
    const way = ways[panelId]
    if (way) way()
    else follow(panelId)
  }

  override getGuideNode(): TUINode | null {
    if (!this.component) return null
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    if (step === GuideStep.Dian_Gold) return this.ui.gridPos
    if (step !== GuideStep.Dian_Go) return null
    const go = this.ui.dianjiqianwang
    go.addTouchCallBack(this.goHandler, this)
    return go
  }
}

function conditionText({ open_gate, open_days, vip }: SystemOpenTemplateInfo): string {
  const { yuyanbaoManager } = managerHub
  if (open_days > 1) return yuyanbaoManager.getDescript(HomeText.previewGateAndDay, open_gate, open_days)
  return vip > 1
    ? yuyanbaoManager.getDescript(SharedText.opensAtGateOrVip, open_gate, vip, '')
    : yuyanbaoManager.getDescript(SharedText.opensAtGate, open_gate)
}
