/*
 * Draws one look as a cell: its picture and name, whether it is locked or worn, and whether it can
 * gain a star. Changes of the player redraw the whole cell, while changes of the items touch just
 * the glow and the red dot. The selection is kept in the cell, so a redraw doesn't lose it.
 */
import { EventType as E } from '#config/eventType.table'
import { UIConst } from '#config/panels/uiConst'
import { LastingEffect } from '#features/heroes/widgets/lastingEffect'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { isBelowMaxStar, isStageLook } from '../lookRules'
import type { RoleShapeTemplateInfo } from '../roleShapeTemplateList'

type View = typeof import('./fantasyFashionTabView.view').default

/** Pictures of the looks that have no item, by their ids. */
const LOOK_SHEET = '21101090waixingchibang/21101090waixingchibang'

/** A look in the strip of an outfit tab. */
export class FantasyFashionItem extends rowsIn<View>('fantasyFashionTabView').item<RoleShapeTemplateInfo> {
  /**
   * 74, 112 is the middle of the quality background in the view: 1 + 146 / 2 and 39 + 146 / 2.
   */
  private readonly glow = new LastingEffect(500044, 74, 112)
  private isSelected = false

  override initUI(): void {
    this.listen(dataHub.settingInfo, E.Player_UpdateHeadState, this.resetView)
    this.listen(dataHub.selfPlayerInfo, E.SelfPlayerShape_Update, this.resetView)
    this.listen(dataHub.itemInfoList, E.ItemList_Update, this.updateRedDot)
  }

  setSelected(flag: boolean): void {
    // Stored first, because the cell may not have its component yet. `resetView` then applies the
    // stored flag.
    this.isSelected = flag
    if (this.component) this.ui.xuanzhongk.setVisible(flag)
  }

  private get needItem() {
    const need = this.data.getNeedItemInfo()
    return need ? configHub.itemtemplateList.getTemp(need[0]) : null
  }

  override resetView(): void {
    const { ui, needItem } = this
    const { id, type, name } = this.data
    ui.nameLbl.setString(name)
    ui.weijiesuozhezhao1.setVisible(!dataHub.roleShapeInfo.isOpen(id))
    ui.gougou.setVisible(dataHub.roleShapeInfo.isWear(type, id))
    // Without a needed item the last three digits of the id serve as quality: an id ending in 004
    // gives 4.
    ui.qualityBg.setCommonSkin(UIConst.getQualityBgName(needItem?.quality ?? id % 1000))
    ui.icon.loadSheetPic(needItem?.sheet_pic ?? LOOK_SHEET, needItem?.pic ?? String(id))
    this.setSelected(this.isSelected)
    this.updateRedDot()
  }

  private updateRedDot(): void {
    const { data: look, needItem } = this
    const hasSome = needItem !== null && dataHub.itemInfoList.getItemCount(needItem.id) > 0
    // Stage looks and looks at their highest star stay dark, however many items the player holds.
    const isLit = hasSome && !isStageLook(look) && isBelowMaxStar(look)
    this.glow.showOn(this, isLit)
    this.setReddot(isLit, 129, 28)
  }
}
