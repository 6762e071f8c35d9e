import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { UpBattleType } from '#state/upBattleType.table'
import type { SkillGrid } from '#ui/cells/skillGrid'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { addElfSkillCell, drawElfPortrait, NOT_ACTIVE, showCostIcon, showElfSkill } from '../elfDrawing'
import { nextStepOf, recordOf, tabsWithDot } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'

type View = typeof import('./elfMainPanel.view').default

/** An elf that is active or can be activated, with a button to its next upgrade. */
export class ElfMainItemView extends rowsIn<View>('elfMainPanel').itemView<ElfTemplateInfo> {
  battleType: number = UpBattleType.MainLine
  private skill!: SkillGrid

  override initUI(): void {
    const { ui } = this
    this.skill = addElfSkillCell(ui.skillPos)
    ui.btn.addTouchCallBack(this.goOn, this)
    ui.jinglingImg.addTouchCallBack(this.openTabWithDot, this)
    ui.shangzhenBtn.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.elfBattlePanel))
    this.listen(dataHub.heroInfoList, EventType.HeroBattleSelectList_Update, this.updateBattleState)
    this.listen(dataHub.elfInfo, [EventType.Elf_Data_RedLevel, EventType.Elf_Data_RedActive], this.updateTabRed)
  }

  private get isActive(): boolean {
    return recordOf(this.data).getActive()
  }

  override resetView(): void {
    const { ui, data: elf, isActive } = this
    const record = recordOf(elf)
    drawElfPortrait(ui, elf)
    showElfSkill(this.skill, elf, isActive)
    ui.jinglingImg.setGray(!isActive)
    ui.nickLabel.setString(elf.name)
    ui.levelLabel.setString(`Lv.${record.level}`)
    ui.stageLabel.setString(isActive ? record.getStarStr() : NOT_ACTIVE)
    ui.stageLabel.setGray(!isActive)
    if (!isActive) ui.stageLabel.setOutLine(null, 0)
    this.drawNextStep()
    this.updateBattleState()
    this.updateTabRed()
  }

  private drawNextStep(): void {
    const { ui, isActive } = this
    for (const node of [ui.icon, ui.counLabel]) node.setVisible(isActive)
    if (!isActive) {
      ui.btn.setString('立即激活')
      ui.btn.setCommonSkin('btn_green_s')
      ui.btn.setPosition(null, ui.shangzhenBtn.getPosition().y)
      return
    }
    const { isStar, itemId, need } = nextStepOf(this.data)
    ui.btn.setString(isStar ? '前往升星' : '前往升级')
    ui.counLabel.setString(`${need}/${dataHub.itemInfoList.getItemCount(itemId)}`)
    showCostIcon(ui.icon, itemId)
  }

  private updateBattleState(): void {
    const isInOrder = dataHub.heroInfoList.getBattleElfList(this.battleType).includes(this.data.id)
    this.ui.upShangzhenBtn.setVisible(this.isActive && isInOrder)
    this.ui.shangzhenBtn.setVisible(this.isActive && !isInOrder)
  }

  private updateTabRed(): void {
    this.ui.btn.setReddot(!this.isActive || tabsWithDot(this.data.id).length > 0, 138, 0)
  }

  private goOn(): void {
    if (this.isActive) this.openTab(nextStepOf(this.data).isStar ? PanelId.elfUpdateStarTabView : PanelId.elfLevelTabView)
    else managerHub.uiManager.showPanel(PanelId.elfActivePanel, [this.data])
  }

  private openTabWithDot(): void {
    if (this.isActive) this.openTab(tabsWithDot(this.data.id)[0] ?? PanelId.elfLevelTabView)
  }

  private openTab(panelId: number): void {
    dataHub.elfInfo.setSelectElfItemInfo(recordOf(this.data))
    managerHub.uiManager.showPanel(panelId)
  }

  override getGuideNode(): TUINode | null {
    return this.component ? this.ui.btn : null
  }
}
