import { EventType as E } from '#config/eventType.table'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { setPacedRows } from '#ui/kit/pacedRows'
import { drawDuanBadge } from '../../widgets/ladderWidgets'
import { AwardPeriod, RankAwardPage } from '../../widgets/rankAwardPage'
import type { ValorBattleAwardTemplateInfo } from '../valorBattleAwardTemplateList'

type View = typeof import('./valorAwardPanel.view').default

class ValorAwardItem extends rowsIn<View>('valorAwardPanel').item<ValorBattleAwardTemplateInfo> {
  override initUI(): void {
    drawDuanBadge(
      this.ui.badge,
      this.ui.duanLabel,
      configHub.valorBattleDuanTemplateList.getTemp(this.data.getIndex()),
      this.data.name,
    )
    this.ui.itemList.setItems(this.data.awardList)
  }
}

export class ValorAwardDayPanel extends RankAwardPage<View> {
  protected override readonly awardGap = 12

  override initEvent(): void {
    this.listen(dataHub.valorBattleInfo, [E.ValorBattle_UpdateTime, E.ValorBattle_UpdateRank], this.resetView)
  }

  override resetView(): void {
    this.initData()
  }

  protected initData(): void {
    const ownAwards = this.updateView(configHub.valorBattleAwardTemplateList.Type_Daily)
    this.drawPeriod(AwardPeriod.day, dataHub.valorBattleInfo.getRemainDayEndTime(), ownAwards)
  }

  /** Returns the player's own awards. */
  protected updateView(type: number) {
    const { ui } = this
    const { valorBattleAwardTemplateList: awards, valorBattleDuanTemplateList: duans } = configHub
    const duan = duans.getTemp(dataHub.valorBattleInfo.getChangeDuan())
    const row = awards.getItemInfoByTypeRank(type, dataHub.valorBattleInfo.getChangeDuan(), dataHub.valorBattleInfo.getRank())
    drawDuanBadge(ui['own/badge'], ui['own/duanLabel'], duan, duan?.isMaxDuan() ? row?.name : undefined)
    setPacedRows(ui.awardList, awards.getListByType(type), ValorAwardItem)
    return row?.awardList
  }
}

export class ValorAwardSeasonPanel extends ValorAwardDayPanel {
  protected override initData(): void {
    const ownAwards = this.updateView(configHub.valorBattleAwardTemplateList.Type_Season)
    this.drawPeriod(AwardPeriod.season, dataHub.valorBattleInfo.getRemainSeasonEndTime(), ownAwards)
  }
}
