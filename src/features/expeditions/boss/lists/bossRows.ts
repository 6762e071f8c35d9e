import { powerText, shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { drawRankMedal } from '#features/ladders/widgets/ladderWidgets'
import { dataHub } from '#hubs'
import { ListRow, type RowClass } from '#ui/kit/listRow'
import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'
import { addHostTab } from '#ui/tabs/hostTabs'
import { HeadItem } from '#ui/widgets/headItem'
import { ROW_TITLE, WornTitle } from '#ui/widgets/wornTitle'
import type { PartOf, RowOf } from '#view'
import { ExpeditionsText } from '../../expeditionsText.table'
import type { BossRankInfo } from '../bossInfo'
import { awardsOfRank, type RankRange, tiersReached } from '../bossRules'
import type { DamageTier } from '../bossTemplateList'

type RankView = typeof import('./bossDCRankPanel.view').default
type AwardView = typeof import('./bossWeekAeardPanel.view').default
export type PlayerNodes = TUINode<RowOf<RankView, 'itemLayer'>>['ui']

const LAST_SHOWN_RANK = 999
const TAB_STEP = 166

// ---- rankings

type StandingNodes = Pick<PlayerNodes, 'rankLabel' | 'paiming4' | 'wsbd' | 'hurtLabel' | 'serverLabel'>

/** Draws a player's rank and damage; rank 0 means no rank. */
export function drawStanding(
  ui: StandingNodes,
  textId: number,
  standing?: Pick<BossRankInfo, 'rank' | 'hurt' | 'serverName'> | null,
): void {
  const { rank = 0, hurt = 0, serverName } = standing ?? {}
  ui.rankLabel.setString(rank > 0 ? rank : text(ExpeditionsText.unranked))
  ui.paiming4.setVisible(rank > 0)
  ui.wsbd.setVisible(rank <= 0)
  if (rank > 0) drawRankMedal(ui.paiming4, rank)
  ui.hurtLabel.setStringById(textId, shortNumber(hurt))
  ui.serverLabel.setClippedString(serverName ? text(ExpeditionsText.server, serverName) : '')
}

function drawPlayer(ui: PlayerNodes, nick: string, fight: number, chenghaoId?: number): HeadItem {
  ui.nameLabel.setClippedString(nick)
  ui.fightLabel.setString(powerText(fight))
  new WornTitle(ui.titlePos, undefined, ROW_TITLE).show(chenghaoId)
  return new HeadItem(ui.head)
}

export function drawOwnPlayer(ui: PlayerNodes): void {
  const { nick, fight } = dataHub.selfPlayerInfo
  drawPlayer(ui, nick, fight, dataHub.chenghaoInfo.wearChenghaoId).setSelfHead()
}

export class PlayerRankRow extends ListRow<RowOf<RankView, 'itemLayer'>, BossRankInfo> {
  damageText: number = ExpeditionsText.highestDamage

  override initUI(): void {
    const { nick, fight, chenghaoId, headId, headBgId, sex, userId } = this.data
    const head = drawPlayer(this.ui, nick, fight, chenghaoId)
    head.setHeadInfo(headId, headBgId, sex || 1)
    head.setLookOther(userId, 0)
    drawStanding(this.ui, this.damageText, this.data)
  }
}

// ---- awards

export class TierRow extends ListRow<RowOf<AwardView, 'clubAwardLayer'>, { tier: DamageTier; isReached: boolean }> {
  override initUI(): void {
    const { ui } = this
    const { tier, isReached } = this.data
    ui.hurtLabel.setStringById(ExpeditionsText.damageReaches, shortNumber(tier[0]))
    ui.yilingqu.setVisible(isReached)
    ui.weilingqu.setVisible(!isReached)
    ui.cellPos.setItems(tier[1].toReversed(), { align: 'right' })
  }
}

/** Lists the damage tiers of the day or week boss. It opens at the last one reached, unless none or all are reached. */
export function showTiers(list: TUIList, kind: number, rowClass: RowClass<TierRow, TierRow['data']>): void {
  const tiers = dataHub.bossInfo.getBossTemp(kind)?.getAwards() ?? []
  const reached = tiersReached(tiers, dataHub.bossInfo.getRecord(kind).hurt)
  const rows = tiers.map((tier, i) => ({ tier, isReached: i < reached }))
  const first = reached < tiers.length ? Math.max(reached - 1, 0) : 0
  list.setRows(rows, rowClass, { scrollTo: list.records?.length ? 'same' : first })
}

export class RangeRow extends ListRow<RowOf<AwardView, 'dayAwardLayer'>, RankRange> {
  override initUI(): void {
    const { ui } = this
    const { rankMin, rankMax, awards } = this.data
    const isOneRank = rankMin === rankMax
    drawRankMedal(ui.paiming4, rankMin)
    ui.paiming4.setVisible(isOneRank)
    ui.rankLabel.setString(isOneRank ? rankMin : '')
    ui.rangeLabel.setString(isOneRank ? '' : `${rankMin}-${Math.min(rankMax, LAST_SHOWN_RANK)}`)
    ui.cellPos.setItems(awards)
  }
}

export function drawOwnRange(
  { ui }: TUINode<PartOf<AwardView, 'awardLayer/own'>>,
  ranges: readonly RankRange[],
  rank: number,
): void {
  ui.rankLabel.setString(rank > 0 ? rank : text(ExpeditionsText.unranked))
  ui.noLabel.setVisible(rank <= 0)
  ui.cellPos.setItems(awardsOfRank(ranges, rank))
}

// ---- tabs

/** Adds text tabs within one panel and selects the first. A tap on the selected tab does nothing. */
export function addTabs(bar: TUINode, panelId: number, textIds: readonly number[], onSelect: (index: number) => void): void {
  let selected = -1
  const select = (index: number) => {
    if (index === selected) return
    selected = index
    for (const [i, tab] of tabs.entries()) tab.setSelected(i === index)
    onSelect(index)
  }
  const tabs = textIds.map((textId, i) => {
    const tab = addHostTab(bar, panelId, textId, () => select(i))
    tab.setPosition(i * TAB_STEP, 0)
    return tab
  })
  select(0)
}
