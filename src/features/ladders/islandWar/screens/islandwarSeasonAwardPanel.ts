import { EventType } from '#config/eventType.table'
import { configHub, dataHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { LaddersText } from '../../laddersText.table'
import { drawDuanBadge } from '../../widgets/ladderWidgets'
import type { IslandWarAwardTemplateInfo } from '../islandWarAwardTemplateList'
import { IslandAwardType, seasonAwardOf } from '../islandwarRules'
import { addAwardCells, secondsOfStage } from './islandwarWidgets'

type View = typeof import('./islandwarSeasonAwardPanel.view').default

const duanOf = (level: number) => configHub.islandWarDuanLevelTemplateList.getTemp(level)

class IslandwarSeasonAwardItemView extends rowsIn<View>('islandwarSeasonAwardPanel').itemView<IslandWarAwardTemplateInfo> {
  override initUI(): void {
    const { ui, data: award } = this
    drawDuanBadge(ui.icon, ui.label, duanOf(award.conditions[1]), award.duanName)
    addAwardCells(ui.cellPos, award)
  }
}

/** The awards at the end of the war: for the player's own tier and rank, and for all others. */
export class IslandwarSeasonAwardPanel extends BasePanel<View> {
  private countDown!: CountDownUtil
  private ownCells: ItemGrid[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'DTSKDtips01dagban')
    this.countDown = countDownOn(ui['timeLayer/timeLabel'], TimeFormat.twoUnits, 0, LaddersText.seasonEndsIn)
    ui.content.setRows(configHub.islandWarAwardTemplateList.getListByType(IslandAwardType.season), IslandwarSeasonAwardItemView)
  }

  override initEvent(): void {
    this.listen(dataHub.islandwarInfo, [EventType.Islandwar_My_Duan_Update, EventType.Islandwar_Open_Stage], this.resetView)
  }

  override resetView(): void {
    const { ui } = this
    const { myDuanLevel, myRank = 0 } = dataHub.islandwarInfo
    const hasDuan = myDuanLevel !== undefined
    const award = hasDuan ? seasonAwardOf(myDuanLevel, myRank) : undefined
    for (const node of [ui.huizhangdi, ui.stageIcon, ui.iconLabel, ui.timeLayer]) node.setVisible(hasDuan)
    ui.noLevelLabel.setVisible(!hasDuan)
    ui.ownTitle.setVisible(!!award)
    for (const cell of this.ownCells) cell.dispose()
    this.ownCells = award ? addAwardCells(ui.cellPos, award) : []
    if (hasDuan) {
      drawDuanBadge(ui.stageIcon, ui.iconLabel, duanOf(myDuanLevel), award?.duanName)
      this.countDown.start(secondsOfStage())
    } else this.countDown.hide()
  }
}
