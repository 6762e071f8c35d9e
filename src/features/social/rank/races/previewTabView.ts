import { configHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { RankAwardTemplateInfo } from '../rankAwardTemplateList'
import { KaifuRankItem } from './kaifuRankItem'
import { raceOf } from './races.table'

type View = typeof import('./previewTabView.view').default

const OWN_ROW_SHEET = 'resources/ui/kaifuTabView/kaifuTabView.atlas'
const MEDALS = [1, 2, 3] as const

/** A range of places with its awards. */
class PreviewTabItem extends rowsIn<View>('previewTabView').item<RankAwardTemplateInfo> {
  override resetView(): void {
    const { ui } = this
    const { min_rank, max_rank, awardList } = this.data
    for (const place of MEDALS) ui[`paiming${place}`].setVisible(min_rank === place)
    ui.plate.setVisible(min_rank > MEDALS.length)
    ui.rankLabel.setString(min_rank === max_rank ? min_rank : `${min_rank}-${max_rank}`)
    ui.awardList.setItems(awardList)
  }
}

/** Today's awards for the places of a race, and those for the player's present place. */
export class PreviewTabView extends BasePanel<View> {
  override initUI(): void {
    const race = raceOf(this.getPanelId())
    this.ui.itemList.setRows(configHub.rankAwardTemplateList.getList(race.awardType), PreviewTabItem)
    this.loadSheet(OWN_ROW_SHEET, sheet => sheet && this.ui.myRankItem.addNode(new KaifuRankItem(KaifuRankItem.ownPlace(race))))
  }
}
