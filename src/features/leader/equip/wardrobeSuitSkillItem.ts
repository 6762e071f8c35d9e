import { UIConst } from '#config/panels/uiConst'
import { rowsIn } from '#ui/kit/listRow'
import type { WardrobeSuitTemplateInfo } from '../wardrobe/wardrobeSuitTemplateList'

type View = typeof import('../main/leaderEquipTabView.view').default

/** The skill icon of one suit. */
export class WardrobeSuitSkillItem extends rowsIn<View>('leaderEquipTabView').suitSkillItem<WardrobeSuitTemplateInfo> {
  private isLocked = false
  private isCurrent = false

  get quality(): number {
    return this.data.quality
  }

  setTemp(suit: WardrobeSuitTemplateInfo): void {
    this.setData(suit)
  }

  setNoActive(isLocked: boolean, isCurrent = false): void {
    this.isLocked = isLocked
    this.isCurrent = isCurrent
    if (this.component) this.resetView()
  }

  override resetView(): void {
    const { ui, quality } = this
    const [sheet, picture] = this.data.skillId
    ui.icon.loadSheetPic(sheet, picture)
    // These names are counted from 1.
    ui.label.setString(UIConst.getColorStringByQuality(quality + 1))
    ui.label.setQuaityColor(quality, true, true)
    ui.shade.setVisible(this.isLocked)
    ui.lock.setVisible(this.isLocked)
    ui.current.setVisible(this.isCurrent)
  }
}
