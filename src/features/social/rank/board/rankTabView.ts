import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { OWN_INDEX } from '#ui/rank/rankPlaces'
import { CLUBS } from '../messages'
import { LIKES } from '../rankInfo'
import { RankItem, RankTopItem, valueName } from './rankItem'

type View = typeof import('./rankTabView.view').default

/** Panels by rank type, from 1. */
const TABS: readonly number[] = [P.gateRankPanel, P.fightRankPanel, P.clubRankPanel]
const PLACES = [1, 2, 3] as const

/** The ranking by gate, by power or of clubs: a podium, a list of the other places, and the player's own row. */
export class RankTabView extends BasePanel<View> {
  private podium!: RankTopItem[]
  private ownRow!: RankItem

  private get rankType(): number {
    return TABS.indexOf(this.getPanelId()) + 1
  }

  override initUI(): void {
    const { ui, rankType } = this
    const isClubs = rankType === CLUBS
    this.podium = PLACES.map(place => new RankTopItem(ui[`renList/ren${place}`], place, rankType))
    this.ownRow = new RankItem({ rankType, line: null }, OWN_INDEX)
    ui.selfPos.addNode(this.ownRow)
    ui.likesLeft.setVisible(!isClubs)
    ui.header1.setVisible(!isClubs)
    ui.header2.setVisible(isClubs)
    ui[isClubs ? 'header2/label4' : 'header1/label4'].setString(valueName(rankType))
  }

  override initEvent(): void {
    const { rankInfo } = dataHub
    this.listen(rankInfo, E.Rank_Info_Update, this.onRankUpdate)
    this.listen(rankInfo, E.Rank_Like_Update, this.onLikeUpdate)
    this.listen(rankInfo, E.Rank_Self_Update, this.drawOwnRow)
    this.listen(rankInfo, E.Common_RedDot_Update, this.drawLikesLeft)
  }

  override resetView(): void {
    const { rankType } = this
    managerHub.rankMessageSender.sendUpdateRankInfo(rankType)
    dataHub.rankInfo.updateRankRed(rankType, false)
    this.onRankUpdate(rankType)
    this.drawLikesLeft()
  }

  private onRankUpdate(rankType?: number): void {
    if (rankType !== this.rankType) return
    const rows = dataHub.rankInfo.getRankTypeList(rankType).map(line => ({ rankType, line }))
    this.drawPodium()
    this.drawOwnRow()
    this.ui.rankList.setRows(rows.slice(PLACES.length), RankItem)
  }

  private onLikeUpdate(rankType: number): void {
    if (rankType !== this.rankType) return
    this.drawPodium()
    for (const row of this.ui.rankList.getItems() as RankItem[]) row.updateView()
  }

  private drawPodium(): void {
    const lines = dataHub.rankInfo.getRankTypeList(this.rankType)
    for (const [i, place] of this.podium.entries()) place.setData(lines[i] ?? null)
  }

  private drawOwnRow(): void {
    const lacksClub = this.rankType === CLUBS && !dataHub.clubInfo.hasClub()
    this.ui.noClub.setVisible(lacksClub)
    this.ui.selfPos.setVisible(!lacksClub)
    this.ownRow.setSelfData()
  }

  private drawLikesLeft(): void {
    this.ui['likesLeft/label'].setString(`可点赞次数：${LIKES - dataHub.rankInfo.getLikeCount(this.rankType)}/${LIKES}`)
  }

  override onDormancy(): void {
    managerHub.rankMessageSender.sendCloseRankPanel()
    super.onDormancy()
  }

  override dispose(): void {
    managerHub.rankMessageSender.sendCloseRankPanel()
    super.dispose()
  }
}
