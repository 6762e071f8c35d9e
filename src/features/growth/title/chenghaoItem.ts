import { EventType as E } from '#config/eventType.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import type { ChenghaoTemplateInfo } from '#config/titles/chenghaoTemplateList'
import { dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { WornTitle } from '#ui/widgets/wornTitle'

type View = typeof import('./chenghaoPanel.view').default

const PICTURE_SCALE = 0.5

export class ChenghaoItem extends rowsIn<View>('chenghaoPanel').item<ChenghaoTemplateInfo> {
  private picture!: WornTitle
  private isSelected = false

  override initUI(): void {
    this.picture = new WornTitle(this.ui.img, undefined, PICTURE_SCALE)
    this.listen(dataHub.chenghaoInfo, [E.Chenghao_Info_Update, E.Chenghao_Wear_Update], this.updateMarks)
    this.listen(dataHub.itemInfoList, E.ItemList_Update, this.updateMarks)
  }

  setSelected(flag: boolean): void {
    this.isSelected = flag
    this.updateMarks()
  }

  override resetView(): void {
    const { ui, data } = this
    ui.getLbl.setStringById(Number(data.desc[1]))
    this.picture.show(data.id)
    for (const n of [1, 2, 3] as const) {
      const bonus = data.props[n - 1]
      ui[`label${n}`].setString(bonus ? bonus.getName() + UIConst.getColorString(`+${bonus.getValueStr()}`, OnPaper.good) : '')
    }
    this.updateMarks()
  }

  updateMarks(): void {
    if (!this.component) return
    const { ui } = this
    const { id } = this.data
    const { chenghaoInfo: info } = dataHub
    ui.heidi.setVisible(!info.isActive(id))
    ui.heidi.setReddot(info.canActive(id, true), 520, 12)
    ui.yipeidai.setVisible(info.isWear(id))
    ui.selectImg.setVisible(this.isSelected)
  }
}
