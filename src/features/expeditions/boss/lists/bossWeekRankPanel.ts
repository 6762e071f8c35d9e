import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { ClubIconView } from '#features/social/club/clubIconView'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { RowOf } from '#view'
import { ExpeditionsText } from '../../expeditionsText.table'
import type { BossClubRankInfo } from '../bossInfo'
import { BossKind, WeekRanking } from '../messages'
import { addTabs, drawOwnPlayer, drawStanding, type PlayerNodes, PlayerRankRow } from './bossRows'

type View = typeof import('./bossWeekRankPanel.view').default

const TABS = [
  { textId: ExpeditionsText.personal, ranking: WeekRanking.players, layer: 'personalLayer' },
  { textId: SharedText.club, ranking: WeekRanking.clubs, layer: 'clubLayer' },
] as const

function drawClub(ui: TUINode<RowOf<View, 'clubItemLayer'>>['ui'], club: BossClubRankInfo): void {
  const icon = new ClubIconView()
  icon.setIcon(ui.qizhituan, ui.qizhi)
  icon.setIconData(club.qizhiId, club.qizhiBgId)
  ui.nameLabel.setClippedString(club.guideNick)
  drawStanding(ui, ExpeditionsText.bestDamage, club)
}

class BossWeekRankPersonalItem extends PlayerRankRow {
  static override readonly prefab = 'resources/ui/bossWeekRankPanel/bossWeekRankPanel_personalItemLayer.lh'
}

class BossWeekRankClubItem extends rowsIn<View>('bossWeekRankPanel').clubItemLayer<BossClubRankInfo> {
  override initUI(): void {
    drawClub(this.ui, this.data)
  }
}

/** The rankings of players and clubs by damage against the week boss. */
export class BossWeekRankPanel extends BasePanel<View> {
  private tab = 0
  /** Number of rows by tab. A tab's ranking is requested when the tab is first opened. */
  private readonly rowCounts: number[] = []

  private get ownRow(): PlayerNodes {
    return this.ui['personalLayer/own'].ui
  }

  override initUI(): void {
    this.initFrame('di', 'DTSKDtips01dagban')
    drawOwnPlayer(this.ownRow)
    this.drawOwnStanding()
    this.ui['clubLayer/own/paiming4'].hide()
    const textIds = TABS.map(({ textId }) => textId)
    addTabs(this.ui.tabPos, this.getPanelId(), textIds, tab => this.selectTab(tab))
  }

  override initEvent(): void {
    const { bossInfo } = dataHub
    this.listen(bossInfo, EventType.Boss_Info_Update, this.drawOwnStanding)
    this.listen(bossInfo, EventType.Boss_Week_Play_Rank_Update, rows => {
      this.ui['personalLayer/content'].setRows(rows, BossWeekRankPersonalItem)
      this.setRowCount(0, rows.length)
    })
    this.listen(bossInfo, EventType.Boss_Week_Club_Rank_Update, (rows, ownClub) => {
      this.ui['clubLayer/content'].setRows(rows, BossWeekRankClubItem)
      drawClub(this.ui['clubLayer/own'].ui, ownClub)
      this.setRowCount(1, rows.length)
    })
  }

  override renew(): void {
    this.drawOwnStanding()
    this.rowCounts.length = 0
    this.selectTab(this.tab)
  }

  private selectTab(tab: number): void {
    this.tab = tab
    for (const [i, { layer }] of TABS.entries()) this.ui[layer].setVisible(i === tab)
    if (this.rowCounts[tab] === undefined) managerHub.bossMessageSender.sendBossRank(BossKind.week, TABS[tab].ranking)
    this.setRowCount(tab, this.rowCounts[tab] ?? 0)
  }

  private setRowCount(tab: number, count: number): void {
    this.rowCounts[tab] = count
    this.ui['2'].setVisible(!this.rowCounts[this.tab])
  }

  private drawOwnStanding(): void {
    const record = dataHub.bossInfo.weekBossInfoData
    drawStanding(this.ownRow, ExpeditionsText.highestDamage, { ...record, rank: record.selfRank })
  }
}
