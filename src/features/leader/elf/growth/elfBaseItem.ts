import { EventType } from '#config/eventType.table'
import { dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { ELF_CARDS, qualityPicture } from '../elfDrawing'
import { tabsWithDot } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'

type View = typeof import('./elfBasePanel.view').default

/** An elf's card in the strip. Its number is the elf's position in the line-up of the main line. */
export class ElfBaseItem extends rowsIn<View>('elfBasePanel').item<ElfTemplateInfo> {
  private isSelected = false
  private curPanelId: number | null = null

  override initUI(): void {
    this.listen(dataHub.heroInfoList, EventType.HeroBattleSelectList_Update, this.updateBattleState)
    this.listen(dataHub.elfInfo, [EventType.Elf_Data_RedLevel, EventType.Elf_Data_RedActive], this.updateRedView)
  }

  override resetView(): void {
    const { ui, data: elf } = this
    ui.jinglingka.loadSheetPic(ELF_CARDS, `top${elf.id}`)
    ui.nickLabel.setString(elf.name)
    ui.qualityImg.setSkin(`resources/ui/elfBasePanel/elfBasePanel/${qualityPicture(elf)}.png`)
    this.setSelect(this.isSelected)
    this.updateBattleState()
    this.updateRedView()
  }

  setSelect(flag: boolean): void {
    this.isSelected = flag
    if (this.component) this.ui.selectImg.setVisible(flag)
  }

  /** Sets the tab whose red dot the card shows. */
  setCurPanelId(panelId: number | null): void {
    this.curPanelId = panelId
    if (this.component) this.updateRedView()
  }

  private updateRedView(): void {
    this.setReddot(this.curPanelId !== null && tabsWithDot(this.data.id).includes(this.curPanelId), 122, 4)
  }

  private updateBattleState(): void {
    const { ui } = this
    const position = dataHub.heroInfoList.getBattleElfList().indexOf(this.data.id) + 1
    ui.levelLabel.setString(position)
    for (const node of [ui.levelLabel, ui.levelBg, ui.shangzhen]) node.setVisible(position > 0)
  }
}
