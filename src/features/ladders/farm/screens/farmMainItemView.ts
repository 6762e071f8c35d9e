import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { LaddersText } from '../../laddersText.table'
import { FARM_PLACES, heldFarm } from '../farmRules'
import type { FarmTemplateInfo } from '../farmTemplateList'
import { drawFarmPicture, drawHolder, drawOutput } from './farmWidgets'

type View = typeof import('./farmMainPanel.view').default

const rows = rowsIn<View>('farmMainPanel')

/** The card of a farm. */
export class FarmMainItemView extends rows.itemView<FarmTemplateInfo> {
  override initUI(): void {
    const { ui, data } = this
    drawFarmPicture(ui.farmImg, data.quality)
    drawOutput(ui, data)
    for (const node of [ui.farmImg, ui.board]) node.addTouchCallBack(this.openDetail, this)
    this.listen(dataHub.farmInfo, EventType.Farm_Data_Update, this.resetView)
  }

  override resetView(): void {
    const { ui, data } = this
    ui.countLabel.setString(
      `${text(LaddersText.playersLabel)}${dataHub.farmInfo.getFarm(data.id).playerList.length}/${FARM_PLACES}`,
    )
    ui.selfFlag.setVisible(heldFarm()?.id === data.id)
    ui.noHolder.setVisible(!drawHolder(ui, data.id))
  }

  private openDetail(): void {
    if (dataHub.farmInfo.checkCanOpenPanel()) managerHub.uiManager.showPanel(PanelId.farmDetailPanel, [this.data])
  }
}

export class LargeFarmCard extends FarmMainItemView {
  static override readonly prefab = rows.itemView2.prefab
}
