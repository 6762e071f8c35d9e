import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { ExpeditionsText } from '../expeditionsText.table'
import { drawSkillIcon, levelOfMaximum } from './researchIcon'
import type { ResearchTemplateInfo } from './researchTemplateList'
import { currentRow } from './researchTree'

type View = typeof import('./researchSkillTips.view').default

const MET = '#46a75d'
const Effect = { burst: 500025, flash: 500022 } as const
const HEIGHT = { withCost: 750, atMaximum: 500, withNeeds: 530, perNeed: 90 }

/** One research skill: the effect of its next level, and the cost or the missing requirement. */
export class ResearchSkillTips extends BasePanel<View, PanelParams['researchSkillTips']> {
  private isCovered = false
  /** The level at the last press of the button. */
  private pressedAt = -1

  override initUI(): void {
    this.ui['panelLayer/panelBg'].setTouchEnable(true)
    this.ui['panelLayer/cailiaoLayer/btn'].addTouchCallBack(this.raise, this)
  }

  override initEvent(): void {
    this.listen(dataHub.researchInfo, EventType.Research_Info_Update, this.updateView)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateView)
  }

  override setParams(params: PanelParams['researchSkillTips']): void {
    super.setParams(params)
    const { ui } = this
    if (dataHub.researchInfo.isMaxGroupLevel(this.groupId)) {
      this.setHeight(HEIGHT.atMaximum)
      ui.panelLayer.setPosition(null, 400)
      ui['panelLayer/cailiaoLayer'].hide()
      ui['panelLayer/kejiLayer'].hide()
    }
    this.updateView()
  }

  private get groupId(): number {
    return this.params[0]
  }

  private setHeight(height: number): void {
    for (const node of [this.ui.panelLayer, this.ui['panelLayer/panelBg']]) node.setSize(null, height)
    this.ui['panelLayer/closeDescLabel'].setPosition(null, height + 24)
  }

  private updateView(): void {
    const { ui } = this
    const row = currentRow(this.groupId)
    const nextRow = configHub.researchTemplateList.getTmpByIdLevel(row.id, row.level + 1)
    if (this.pressedAt >= 0 && row.level > this.pressedAt) this.celebrate()
    drawSkillIcon(ui['panelLayer/skillImg'], row, row.level === 0)
    ui['panelLayer/titleLabel'].setString(row.name)
    ui['panelLayer/curLevelLabel'].setStringById(SharedText.levelShort, row.level)
    ui['panelLayer/levelLabel'].setString(levelOfMaximum(row))
    ui['panelLayer/propLabel'].setString(describeGain(row, nextRow))
    ui['panelLayer/maxImg'].setVisible(!nextRow)
    ui['panelLayer/xiaolvjiantouliang'].setVisible(!!nextRow)
    if (!nextRow) {
      this.drawMaximum()
      return
    }
    const isOpen = dataHub.researchInfo.hasActivePreIds(row.id)
    ui['panelLayer/nextLevelLabel'].setStringById(SharedText.level, nextRow.level)
    ui['panelLayer/cailiaoLayer/btn/label'].setStringById(ExpeditionsText.research)
    ui['panelLayer/cailiaoLayer'].setVisible(isOpen)
    ui['panelLayer/kejiLayer'].setVisible(!isOpen)
    this.setHeight(isOpen ? HEIGHT.withCost : HEIGHT.withNeeds + HEIGHT.perNeed * row.preIds.length)
    if (isOpen) this.drawCost(nextRow)
    else this.drawNeeds(row)
  }

  private celebrate(): void {
    const { ui } = this
    const icon = ui['panelLayer/skillImg']
    this.pressedAt = -1
    icon.spawnEffect(Effect.burst, icon.getSize().x / 2, icon.getSize().y / 2)
    ui['panelLayer/propLabel'].spawnEffect(Effect.flash, 220, 14)
    ui['panelLayer/curLevelLabel'].spawnEffect(Effect.flash, 120, 14)?.setScale(0.5, 1)
  }

  private drawMaximum(): void {
    const { ui } = this
    const count = ui['panelLayer/cailiaoLayer/countLabel']
    ui['panelLayer/nextLevelLabel'].setStringById(SharedText.levelAtTop)
    ui['panelLayer/cailiaoLayer/btn/label'].setStringById(SharedText.levelAtTop)
    ui['panelLayer/cailiaoLayer/btn'].setGray(true)
    ui['panelLayer/cailiaoLayer/gridPos'].hide()
    count.setStringById(ExpeditionsText.researchDone)
    count.setAlign('center')
    count.setPosition((ui.panelLayer.getSize().x - count.getSize().x) / 2, 100)
    count.setGray(true)
  }

  private drawCost({ upgradeItems }: ResearchTemplateInfo): void {
    const { color_Btn_green, color_red } = UIConst
    const [itemId, needed] = upgradeItems[0] ?? [ItemId.RESEARCH_ITEM_ID, 0]
    const owned = dataHub.itemInfoList.getItemCount(itemId)
    const count = this.ui['panelLayer/cailiaoLayer/countLabel']
    this.isCovered = owned >= needed
    showItem(this.ui['panelLayer/cailiaoLayer/gridPos'], ItemInfo.of(itemId, owned)).setCountHide()
    count.setString(`${owned}/${needed}`)
    count.setColor(this.isCovered ? color_Btn_green : color_red)
  }

  private drawNeeds({ preIds }: ResearchTemplateInfo): void {
    for (const n of [1, 2, 3] as const) {
      const slot = `panelLayer/kejiLayer/needSkillLayer${n}` as const
      const [groupId, level] = preIds[n - 1] ?? []
      const needed = groupId ? configHub.researchTemplateList.getTmpByIdLevel(groupId, level) : null
      this.ui[slot].setVisible(!!needed)
      if (!needed) continue
      drawSkillIcon(this.ui[`${slot}/icon`], needed, false)
      this.ui[`${slot}/label`].setStringById(ExpeditionsText.researchNeeds, needed.name, level)
      this.ui[`${slot}/label`].setColor(dataHub.researchInfo.getGroupIdLevel(groupId) >= level ? MET : UIConst.color_red)
    }
  }

  private raise(): void {
    const { tipsManager } = managerHub
    const { id, level } = currentRow(this.groupId)
    const nextRow = configHub.researchTemplateList.getTmpByIdLevel(id, level + 1)
    if (!nextRow) tipsManager.showFloatDesc(this.isCovered ? SharedText.maximum : SharedText.alreadyMaximum)
    else if (!this.isCovered) {
      tipsManager.showFloatDesc(SharedText.itemLacking, configHub.itemtemplateList.getTemp(nextRow.upgradeItems[0][0])?.name)
      this.showPanel(PanelId.itemGetPathPanel, ItemId.RESEARCH_ITEM_ID)
    } else {
      this.pressedAt = level
      managerHub.researchMessageSender.sendUnlock(id)
    }
  }
}

/** The property's value at this level, followed by that of the next level in brackets. */
function describeGain(row: ResearchTemplateInfo, nextRow: ResearchTemplateInfo | null): string {
  const [now, coming] = [row.propList[0], nextRow?.propList[0]]
  if (!now) return ''
  return `${now.getName()}+${now.getValueStr()}${coming ? `<font color=${MET}>（+${coming.getValueStr()}）</font>` : ''}`
}
