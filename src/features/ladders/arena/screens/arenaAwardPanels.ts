import { EventType as E } from '#config/eventType.table'
import { HOUR_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { setPacedRows } from '#ui/kit/pacedRows'
import { drawRankMedal, drawRankRange } from '../../widgets/ladderWidgets'
import { AwardPeriod, RankAwardPage } from '../../widgets/rankAwardPage'
import { type ArenaAwardTemplateInfo, ArenaAwardType } from '../arenaAwardTemplateList'

type View = typeof import('./arenaAwardPanel.view').default

class ArenaAwardItemView extends rowsIn<View>('arenaAwardPanel').itemView<ArenaAwardTemplateInfo> {
  override initUI(): void {
    const { ui } = this
    const { minRank, maxRank, awardList } = this.data
    drawRankRange(ui, minRank, maxRank)
    ui.itemList.setItems(awardList)
  }
}

export class ArenaAwardDayPanel extends RankAwardPage<View> {
  override initEvent(): void {
    this.listen(dataHub.arenaInfo, [E.Arena_SelfRank, E.Arena_SeasonTime], this.resetView)
  }

  override resetView(): void {
    const { ui } = this
    const { myRank } = dataHub.arenaInfo
    for (const node of [ui['own/noRankLabel'], ui['own/noAwardLabel']]) node.setVisible(myRank === 0)
    ui['own/paiming4'].setVisible(myRank > 0)
    ui['own/rankLabel'].setNumber(myRank)
    if (myRank > 0) drawRankMedal(ui['own/paiming4'], myRank)
    this.initData()
  }

  /** The arena closes one hour before midnight. */
  protected initData(): void {
    this.drawPeriod(AwardPeriod.day, dataHub.systemDateInfo.getRefreshZeroSec() - HOUR_SEC, this.listAwards(ArenaAwardType.day))
  }

  /** Returns the player's own awards. */
  protected listAwards(type: number) {
    const table = configHub.arenaAwardTemplateList
    setPacedRows(this.ui.awardList, table.getListByType(type), ArenaAwardItemView)
    return table.getItemInfoByTypeRank(type, dataHub.arenaInfo.myRank)?.awardList
  }
}

export class ArenaAwardSeasonPanel extends ArenaAwardDayPanel {
  protected override initData(): void {
    this.drawPeriod(AwardPeriod.season, dataHub.arenaInfo.awardSeasonEndTimes - now(), this.listAwards(ArenaAwardType.season))
  }
}
