/*
 * Draws one preview row and handles its two taps: the background leads to the system's panel, the
 * award slot claims the award or shows its tip. The constructor looks up the system template, and
 * initUI fills the row from it once; without a template the row stays unfilled and both taps do
 * nothing. Open and claimed state is read again at each tap, while the drawn state lasts until the
 * row is replaced.
 */
import { GuideStep } from '#config/guide/guideStep.table'
import type { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { PanelId as P } from '#config/panels/panelId.table'
import type { FunctionPreviewTemplateInfo } from '#features/home/preview/functionPreviewTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import type { RowPath } from '#view'
import type { ItemGrid } from '../cells/itemGrid'
import type { EffectObj2D } from '../effects/effectObj2D'
import { TUINode } from '../kit/tuiNode'

type Path = RowPath<typeof import('./functionPreviewPanel.view').default, 'listItem'>

/**
 * The offsets count from `openLabel`, which becomes the effect's parent.
 */
const CLAIM_EFFECT = { id: 510002, x: -57, y: 38, scale: 1.3 }
const CELL_SCALE = 0.7
const OPEN = '#2c6b00'
const TALENT_TAB = 101

const show = (panelId: number, params?: unknown) => managerHub.uiManager.showPanel(panelId, params)

function showAlone(panelId: number): void {
  // Closing comes first, as afterwards it would take the new panel down too.
  if (configHub.panelInfoList.needCloseOtherPanel(panelId)) managerHub.uiManager.closeAllPanel()
  show(panelId)
}

/** Systems whose panels can't simply be opened. */
const ways: Readonly<Record<number, () => void>> = {
  [P.heroUpgradePanel]: () => showAlone(P.heroMainPanel),
  [P.talentMainPanel]: () => show(P.talentMainPanel, [dataHub.talentInfo.TYPE_UPGRADE, TALENT_TAB]),
  [P.materialCopyMainPanel]() {
    // Asks for the material copy info before the trigger from the copy type template is run.
    managerHub.copyMessageSender.sendMaterialCopyInfo()
    const { copyTypeTemplateList } = configHub
    managerHub.triggerManager.doHandler(copyTypeTemplateList.getInfo(copyTypeTemplateList.MATERIAL_ID)?.trigger)
  },
  [P.leaderEquipOpenTabView]: () => show(P.leaderEquipTabView, [0]),
  [P.gemCopyMainPanel]() {
    // goHandler has already tested the gem panel itself; this entry also needs `copyMainPanel` to
    // be open.
    if (managerHub.systemOpenTester.isCanShow(P.copyMainPanel, true)) showAlone(P.gemCopyMainPanel)
  },
}

/** One system: what it is, when it opens, and an award for being there. */
export class FunctionPreviewListItem extends TUINode<Path> {
  private readonly system: SystemOpenTemplateInfo | null
  private _itemGrid: ItemGrid | null = null
  private _effect: EffectObj2D | null = null

  constructor(private readonly row: FunctionPreviewTemplateInfo) {
    super()
    this.system = configHub.systemOpenTemplateList.getItem(row.openTempId)
    if (!this.system) managerHub.log('找不到系统开放模板：', row.openTempId)
    this.setHierarchy('resources/ui/functionPreviewPanel/functionPreviewPanel_listItem.lh')
  }

  override initUI(): void {
    this.getChildByName('gou').doMove(3, 2)
    const ground = this.getChildByName('clickBg', 'Button')
    ground.setClickScale(false)
    ground.addTouchCallBack(this.goHandler, this)
    this.getChildByName('gridPos').addTouchCallBack(this.onGridCanGet, this)
    if (this.system) this.updateItemView(this.system)
  }

  /**
   * Call only when `system` is set: the `!` hides a null that would throw here. initUI and
   * onGridCanGet test for it first.
   */
  private get isOpen(): boolean {
    return managerHub.systemOpenTester.isCanShow(this.system!.panelId)
  }

  /**
   * `index` counts from 1 and the array from 0, so row 3 reads entry 2. An entry that is not there
   * yet counts as unclaimed.
   */
  private get isClaimed(): boolean {
    return dataHub.activityInfo.funcPreviewInfo[this.row.index - 1] === 1
  }

  private updateItemView(system: SystemOpenTemplateInfo): void {
    this.getChildByName('funcNameLabel', 'Label').setStringById(system.name)
    this.getChildByName('descLabel', 'Label').setStringById(this.row.des)
    this.getChildByName('funcIcon', 'Image').loadSheetPic(this.row.iconPath, `${system.panelId}`)
    const { isOpen, isClaimed } = this
    const when = this.getChildByName('openLabel', 'Label')
    when.setString(conditionText(system))
    // Red while closed, even if claimed; once open, green until the award is claimed and brown
    // after that.
    when.setColor(isOpen ? (isClaimed ? configHub.uiConst.color_Btn_Brown : OPEN) : configHub.uiConst.color_red)
    this.getChildByName('dianjiqianwang').setVisible(isOpen)
    this.getChildByName('jijiangkaiqi').setVisible(!isOpen)
    for (const mark of ['gou', 'blackBg'] as const) this.getChildByName(mark).setVisible(isOpen && isClaimed)
    this.showAward()
    if (isOpen && !isClaimed) this.playEffect()
  }

  private showAward(): void {
    // Only the first award is shown. With an empty list `_itemGrid` stays null, and a tap on the
    // slot of a closed row shows no tip.
    const award = this.row.awardList[0]
    if (!award) return
    const grid = managerHub.tCreator.createItemGrid()
    grid.setItemInfo(award)
    grid.setMask(false)
    grid.setScale(CELL_SCALE, CELL_SCALE)
    this.getChildByName('gridPos').addNode(grid)
    this._itemGrid = grid
  }

  private playEffect(): void {
    const effect = managerHub.effectManager.createUIEffect(CLAIM_EFFECT.id)
    effect?.setParent(this.getChildByName('openLabel').component!)
    effect?.setPosition(CLAIM_EFFECT.x, CLAIM_EFFECT.y)
    effect?.setScale(CLAIM_EFFECT.scale, CLAIM_EFFECT.scale)
    effect?.play()
    // Kept so that dispose can end it; null if no effect could be created.
    this._effect = effect
  }

  /**
   * A closed row shows the award's tip, an open unclaimed one sends the claim, a claimed one does
   * nothing. The row doesn't mark itself claimed: the panel rebuilds it on FuncPreview_Info.
   */
  onGridCanGet(): void {
    if (!this.system) return
    if (!this.isOpen) this._itemGrid?.showTip()
    else if (!this.isClaimed) managerHub.activityMessageSender.funcPreviewGet(this.row.index)
  }

  goHandler(): void {
    const panelId = this.system?.panelId
    // Tested at the tap and not taken from the drawn state, since the system may have opened after
    // the row was built.
    if (panelId === undefined || !managerHub.systemOpenTester.isCanShow(panelId, true)) return
    const way = ways[panelId]
    if (way) way()
    else showAlone(panelId)
  }

  override getGuideNode(): TUINode | null {
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    if (step === GuideStep.Dian_Gold) return this.getChildByName('gridPos')
    if (step !== GuideStep.Dian_Go) return null
    const go = this.getChildByName('dianjiqianwang')
    // The guide points at this node instead of the background, so it needs the same handler for
    // the guided tap to lead on.
    go.addTouchCallBack(this.goHandler, this)
    return go
  }

  override dispose(): void {
    this._itemGrid?.dispose()
    this._effect?.dispose()
    // Cleared so that a second call doesn't dispose the grid or effect again.
    this._itemGrid = this._effect = null
    super.dispose()
  }
}

/**
 * Days win over vip: with `open_days` 3 and `vip` 2 the text names the gate and 3 days only. A
 * value of 1 or less in either counts as no condition, which leaves the gate alone.
 */
function conditionText({ open_gate, open_days, vip }: SystemOpenTemplateInfo): string {
  const { yuyanbaoManager } = managerHub
  if (open_days > 1) return yuyanbaoManager.getDescript(10000961, open_gate, open_days)
  return vip > 1 ? yuyanbaoManager.getDescript(10001531, open_gate, vip, '') : yuyanbaoManager.getDescript(10000962, open_gate)
}
