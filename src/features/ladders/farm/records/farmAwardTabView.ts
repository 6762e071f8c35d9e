import { PanelId } from '#config/panels/panelId.table'
import { now } from '#core/time/systemDateInfo'
import type { RankAwardTemplateInfo } from '#features/social/rank/rankAwardTemplateList'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { LaddersText } from '../../laddersText.table'
import { drawRankRange } from '../../widgets/ladderWidgets'

type View = typeof import('./farmAwardTabView.view').default

class FarmAwardTabItem extends rowsIn<View>('farmAwardTabView').item<RankAwardTemplateInfo> {
  override initUI(): void {
    const { min_rank, max_rank, awardList } = this.data
    drawRankRange(this.ui, min_rank, max_rank)
    this.ui.itemList.setItems(awardList)
  }
}

/** The rank for the player's own award, or null for none. Sorting the list sets the ranks. */
function ownRank(ofClubs: boolean): number | null {
  const { farmInfo, clubInfo } = dataHub
  if (ofClubs) {
    farmInfo.getClubSortList()
    return clubInfo.hasClub() ? (farmInfo.getSelfClubInfo()?.rank ?? null) : null
  }
  farmInfo.getPlayerSortList()
  const self = farmInfo.getSelfPlayerInfo()
  return self?.score ? self.rank : null
}

/** The awards of the ranking of players or clubs, depending on the panel id. */
export class FarmAwardTabView extends BasePanel<View> {
  private clock!: CountDownUtil

  override initUI(): void {
    this.setTouchThrough(true)
    this.clock = countDownOn(this.ui.timeLabel, TimeFormat.hours, 0, LaddersText.rankingEndsIn)
    this.ui.tipsLabel.setStringById(LaddersText.farmAwardsByMail)
  }

  override setParams(params?: unknown): void {
    super.setParams(params)
    const { ui } = this
    const table = configHub.rankAwardTemplateList
    const ofClubs = this.getPanelId() === PanelId.farmAwardTabView2
    const type = ofClubs ? table.farm_club_awardType : table.farm_personal_awardType
    const rank = ownRank(ofClubs)
    ui['own/titleLabel'].setStringById(ofClubs ? LaddersText.clubScoreRanking : LaddersText.personalScoreRanking)
    if (!ofClubs) ui['own/noLabel'].setStringById(LaddersText.noRanking)
    ui.awardList.setRows(table.getList(type), FarmAwardTabItem)
    this.drawOwn(rank === null ? null : table.getTempByRank(type, rank))
  }

  /** Also called when the war ends. */
  override resetView(): void {
    const secondsLeft = dataHub.farmInfo.day3EndTime - now()
    if (secondsLeft > 0) this.clock.start(secondsLeft, null, this.resetView, null, this)
    else this.ui.timeLabel.setStringById(LaddersText.farmWarEnded)
  }

  private drawOwn(award: RankAwardTemplateInfo | null): void {
    const { ui } = this
    const plate = { paiming4: ui['own/paiming4'], rankLabel: ui['own/rankLabel'], rangeLabel: ui['own/rangeLabel'] }
    for (const node of Object.values(plate)) node.setVisible(award !== null)
    if (award) drawRankRange(plate, award.min_rank, award.max_rank)
    ui['own/noLabel'].setVisible(award === null)
    ui['own/itemList'].setItems(award?.awardList ?? [])
  }
}
