import { PanelId } from '#config/panels/panelId.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { HeadItem } from '#ui/widgets/headItem'
import type { RowOf } from '#view'
import { LaddersText } from '../../laddersText.table'
import { drawRankMedal } from '../../widgets/ladderWidgets'
import type { FarmClubInfo, FarmPlayerInfo } from '../farmInfos'
import { drawClubFlag } from '../screens/farmWidgets'

type View = typeof import('./farmRankTabView.view').default
/** The nodes of a list row or of the player's own row. */
type EntryNode = TUINode<RowOf<View, 'itemView'>>

/** A player or a club. */
interface Entry {
  /** 0 = not ranked. */
  rank: number
  name: string
  fight: number
  serverName: string
  score: number
  head?: Pick<FarmPlayerInfo, 'headId' | 'headKuang' | 'sex'>
  club?: FarmClubInfo
}

const playerEntry = (player: FarmPlayerInfo): Entry => ({ ...player, head: player })

function clubEntry(club: FarmClubInfo): Entry {
  const { canInRank, totalScore: score, totalFight: fight, clubName: name, serverName } = club
  return { rank: canInRank || score > 0 ? club.rank : 0, name, fight, serverName, score, club }
}

function ownPlayerEntry(): Entry {
  const row = dataHub.farmInfo.getSelfPlayerInfo()
  if (row && (row.score > 0 || row.farmId > 0)) return playerEntry(row)
  const { nick: name, fight, serverName = '', headId, headKuang, userSex: sex } = dataHub.selfPlayerInfo
  return { rank: 0, name, fight, serverName, score: 0, head: { headId, headKuang, sex } }
}

function drawEntry({ ui }: EntryNode, headItem: HeadItem, { rank, name, fight, serverName, score, head, club }: Entry): void {
  ui.paiming4.setVisible(rank > 0)
  if (rank > 0) drawRankMedal(ui.paiming4, rank)
  ui.rankLabel.setString(rank || text(LaddersText.unranked))
  ui.nameLabel.setClippedString(name)
  ui.fightLabel.setStringById(LaddersText.farmPower, shortNumber(fight))
  ui.serverLabel.setString(text(LaddersText.serverLabel) + serverName)
  // Clubs are close to each other, so their scores are not shortened.
  ui.scoreLabel.setString(score === 0 && rank > 0 ? text(LaddersText.noScoreYet) : club ? score : shortNumber(score))
  ui.headCell.setVisible(head !== undefined)
  if (head) headItem.setHeadInfo(head.headId, head.headKuang, head.sex)
  drawClubFlag(ui.clubFlag, club ?? null)
}

class FarmRankTabItemView extends rowsIn<View>('farmRankTabView').itemView<Entry> {
  override initUI(): void {
    drawEntry(this, new HeadItem(this.ui.headCell), this.data)
  }
}

const ENTRY_PARTS = [
  'paiming4',
  'rankLabel',
  'headCell',
  'clubFlag',
  'nameLabel',
  'fightLabel',
  'serverLabel',
  'icon',
  'scoreLabel',
] as const

/** The ranking of players or clubs, depending on the panel id. */
export class FarmRankTabView extends BasePanel<View> {
  private ownHead!: HeadItem

  override initUI(): void {
    const { ui } = this
    this.setTouchThrough(true)
    this.ownHead = new HeadItem(ui['wodepaiming/headCell'])
    ui['noTipsLabel/label'].setStringById(LaddersText.noRanking)
    ui['wodepaiming/noInClubLabel'].setStringById(LaddersText.noClub)
  }

  override setParams(params?: unknown): void {
    super.setParams(params)
    const { ui } = this
    const { farmInfo } = dataHub
    const ofClubs = this.getPanelId() === PanelId.farmRankTabView2
    const entries = ofClubs ? farmInfo.getClubSortList().map(clubEntry) : farmInfo.getPlayerSortList().map(playerEntry)
    const ownClub = farmInfo.getSelfClubInfo()
    ui.titleLabel.setStringById(ofClubs ? LaddersText.clubScoreRanking : LaddersText.personalScoreRanking)
    ui.noTipsLabel.setVisible(entries.length === 0)
    ui.listView.setRows(entries, FarmRankTabItemView)
    this.drawOwn(ofClubs ? ownClub && clubEntry(ownClub) : ownPlayerEntry())
  }

  private drawOwn(entry: Entry | null): void {
    const { ui } = this
    for (const part of ENTRY_PARTS) ui[`wodepaiming/${part}`].setVisible(entry !== null)
    ui['wodepaiming/noInClubLabel'].setVisible(entry === null)
    ui['wodepaiming/noRankIcon'].setVisible(entry?.rank === 0)
    if (entry) drawEntry(ui.wodepaiming, this.ownHead, entry)
  }
}
