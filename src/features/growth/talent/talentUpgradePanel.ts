/*
 * Shows one node of a talent tree, with its level, effect, cost and needs in separate layers.
 * setParams hides the lower layers, updateUI fills and shows those that the show type calls for,
 * and layOut stacks the visible ones and fits the background. Talent and item updates run updateUI
 * again while the node can be raised. That run also leaves isMax, isEnough and costItem for the
 * button, whose click either sends the upgrade or shows a tip.
 */
import { EventType } from '#config/eventType.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import type { SkillGrid } from '#ui/cells/skillGrid'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GrowthText } from '../growthText.table'
import { effectText } from './talentRules'
import type { TalentTemplateInfo } from './talentTemplateList'
import { addTalentCell } from './talentTreeItems'

type View = typeof import('./talentUpgradePanel.view').default
type Params = PanelParams['talentUpgradePanel']

const LAYER_GAP = 25
/** The x of the current level: beside the next level, or alone below the name. */
const LEVEL_X = { paired: 246, alone: 316 }

/** One node of a talent tree, in the player's own with its upgrade button. */
export class TalentUpgradePanel extends BasePanel<View, Params> {
  private cell!: SkillGrid
  /**
   * Starts as the mode passed in; updateUI changes it to TYPE_CHECK at the top level.
   */
  private showType = 0
  private isMax = false
  private isEnough = false
  private costItem: ItemInfo | null = null

  override initUI(): void {
    this.initFrame('infoLayer/panelBg', 'infoLayer/closeBtn')
    this.cell = addTalentCell(this.ui['infoLayer/layer1/grid1'])
    this.cell.setSkillIsAction(true)
    this.ui['infoLayer/layer3/btn1'].addTouchCallBack(this.onUpgradeClick, this)
  }

  override initEvent(): void {
    this.listen(dataHub.talentInfo, EventType.Talent_Info_Update, this.refresh)
    // The tip of the cost cell can lead to new items, so the cost is drawn again.
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.refresh)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    this.showType = params[0]
    // A lower layer is shown only by the step that fills it, so one left from an earlier node has
    // to be hidden first.
    for (const layer of this.lowerLayers()) layer.hide()
    this.updateUI()
    // Runs last, because the text layers get their heights in updateUI.
    this.layOut()
  }

  private refresh(): void {
    // The other modes stay as they were opened. At the top level showType has become TYPE_CHECK,
    // so further updates are ignored there too.
    if (this.showType === dataHub.talentInfo.TYPE_UPGRADE) this.updateUI()
  }

  private lowerLayers(): TUINode[] {
    return ([2, 3, 4] as const).map(i => this.ui[`infoLayer/layer${i}`])
  }

  private updateUI(): void {
    const { ui } = this
    const { talentInfo } = dataHub
    const { talentTemplateList } = configHub
    const [, roleId, groupId, , shownLevel] = this.params
    // A level passed in comes from another tree and wins over the player's own. Values below 0 are
    // raised to 0, so that level + 1 is the first level.
    const level = Math.max(shownLevel ?? talentInfo.getGroupIdLevel(roleId, groupId), 0)
    // Only drawCost can set it to true, and that step is skipped at the top level and outside
    // TYPE_UPGRADE.
    this.isEnough = false
    this.isMax = level >= talentTemplateList.getGroupIdMaxLv(groupId)
    if (this.isMax) {
      // Set before canRise is worked out, so the top level gets no arrow, next level or cost.
      this.showType = talentInfo.TYPE_CHECK
      ui['infoLayer/layer3/btn1'].setString(text(SharedText.atTop))
      ui['infoLayer/layer3/btn1'].setGray(true)
    }
    const isLocked = this.showType === talentInfo.TYPE_LOCK
    const canRise = this.showType === talentInfo.TYPE_UPGRADE
    // For a node at level 2, current is the row of level 2 and next that of level 3. A locked node
    // starts from the row of level 0, and at the top level next is null.
    const current = talentTemplateList.getTmpByGroupIdLevel(groupId, isLocked ? 0 : level)
    const next = talentTemplateList.getTmpByGroupIdLevel(groupId, level + 1)
    if (!current) return
    ui['infoLayer/label1'].setStringById(canRise || isLocked ? GrowthText.raiseTalent : GrowthText.talentDetails)
    this.drawBase(current, level, canRise)
    showText(ui['infoLayer/layer2'], ui['infoLayer/layer2/label7'], effectText(current, next, canRise))
    ui['infoLayer/layer3/label9'].setVisible(canRise)
    if (canRise && next) this.drawCost(next)
    if (isLocked) this.drawPrerequisites(current)
  }

  private drawBase(row: TalentTemplateInfo, level: number, canRise: boolean): void {
    const { ui } = this
    const [, , groupId, isTop] = this.params
    // The row of level 0 has no skills, so the row of level 1 is used.
    const kindRow = configHub.talentTemplateList.getTmpByGroupIdLevel(groupId, Math.max(row.level, 1)) ?? row
    ui['infoLayer/layer1'].show()
    ui['infoLayer/layer1/img'].setVisible(isTop && !canRise)
    ui['infoLayer/layer1/label2'].setStringById(row.nameLangId)
    ui['infoLayer/layer1/label3'].setStringById(SharedText.levelShort, level)
    ui['infoLayer/layer1/label3'].setPosition(canRise ? LEVEL_X.paired : LEVEL_X.alone)
    ui['infoLayer/layer1/uparrow'].setVisible(canRise)
    ui['infoLayer/layer1/label4'].setVisible(canRise)
    ui['infoLayer/layer1/label4'].setString(`LV.${level + 1}`)
    ui['infoLayer/layer1/label5'].setStringById(
      GrowthText.talentType,
      text(kindRow.passSkillIds.length > 0 ? GrowthText.skillTalent : GrowthText.basicTalent),
    )
    this.cell.setIcon(row.skillIconPath[0], row.skillIconPath[1])
  }

  /** Only the first item of the cost is shown. */
  private drawCost(next: TalentTemplateInfo): void {
    const { ui } = this
    const { color_Btn_green, color_red } = UIConst
    // An empty cost leaves itemId undefined and needed 0, so costItem becomes null.
    const [itemId, needed = 0] = next.upgradeItems[0] ?? []
    const owned = dataHub.itemInfoList.getItemCount(itemId)
    this.isEnough = owned >= needed
    this.costItem = itemId ? ItemInfo.of(itemId, needed) : null
    ui['infoLayer/layer3'].show()
    showItem(ui['infoLayer/layer3/grid2'], this.costItem).setCountHide()
    ui['infoLayer/layer3/label9'].setString(`${owned}/${needed}`)
    ui['infoLayer/layer3/label9'].setColor(this.isEnough ? color_Btn_green : color_red)
  }

  private drawPrerequisites(row: TalentTemplateInfo): void {
    // An id without a row adds nothing. If no lines are left, layer4 stays hidden and takes no
    // space.
    const needs = row.preIds.flatMap(id => configHub.talentTemplateList.getItem(id) ?? [])
    const lines = needs.map(({ nameLangId, level }) => text(GrowthText.talentNeeds, text(nameLangId), level))
    if (lines.length > 0) showText(this.ui['infoLayer/layer4'], this.ui['infoLayer/layer4/label2'], lines.join('\n'))
  }

  private layOut(): void {
    const { ui } = this
    const bottomOf = (layer: TUINode) => layer.getPosition().y + layer.getSize().y
    // With layer1 ending at 200 and layer2 80 high, layer2 moves to 225 and ends at 305. If it is
    // the last visible layer, the background becomes 330 high.
    let y = bottomOf(ui['infoLayer/layer1'])
    for (const layer of this.lowerLayers().filter(node => node.getIsShow())) {
      layer.setPosition(null, y + LAYER_GAP)
      y = bottomOf(layer)
    }
    ui['infoLayer/panelBg'].setSize(null, y + LAYER_GAP)
    // Centres the block: in a panel 1000 high with y at 305, it moves to (1000 - 305 - 25) / 2 =
    // 335.
    ui.infoLayer.setPosition(null, (this.getSize().y - y - LAYER_GAP) / 2)
  }

  private onUpgradeClick(): void {
    const { tipsManager, talentMessageSender } = managerHub
    const [, roleId, groupId] = this.params
    // The top level is tested first: isEnough is false there too, and the player would be told
    // that items are lacking.
    if (this.isMax) tipsManager.showFloatDesc(this.isEnough ? SharedText.maximum : SharedText.alreadyMaximum)
    else if (this.isEnough) talentMessageSender.sendUpgrade(roleId, groupId)
    else tipsManager.showFloatDesc(SharedText.itemLacking, this.costItem?.getItemName())
  }
}

/** Shows a layer whose height fits its text. */
function showText(layer: TUINode, label: TUILabel, words: string): void {
  layer.show()
  // The text is set before its height is measured. A label at y 40 with text 60 high makes the
  // layer 100 high, and layOut relies on that size.
  label.setString(words)
  label.setSize(null, label.getTextHeight())
  layer.setSize(null, label.getPosition().y + label.getTextHeight())
}
