import { EventType } from '#config/eventType.table'
import { setFields } from '#core/record'
import { MemberPanel } from '#features/social/club/memberPanel'
import { dataHub, managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { ExpeditionsText } from '../../expeditionsText.table'
import type { BossRankInfo } from '../bossInfo'
import { BossKind } from '../messages'
import { drawOwnPlayer, drawStanding, type PlayerNodes, PlayerRankRow } from './bossRows'

type View = typeof import('./bossDCRankPanel.view').default
type Params = PanelParams['bossDCRankPanel']

class BossDCRankItem extends PlayerRankRow {
  static override readonly prefab = 'resources/ui/bossDCRankPanel/bossDCRankPanel_itemLayer.lh'
}

/** The ranking of the day boss or of the current club boss, or the damage log of a club boss that was killed. */
export class BossDCRankPanel extends MemberPanel<View, Params> {
  private get ownRow(): PlayerNodes {
    return this.ui.own.ui
  }

  override initUI(): void {
    this.initFrame('di', 'DTSKDtips01dagban')
    drawOwnPlayer(this.ownRow)
  }

  protected override isOfClub(): boolean {
    return this.params[0] === BossKind.club
  }

  override renew(): void {
    this.setParams(this.params)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const { bossInfo } = dataHub
    const [kind, killedBossId] = params
    this.unlisten(bossInfo)
    if (kind === BossKind.day) {
      this.drawOwnOfDay()
      this.listen(bossInfo, EventType.Boss_Info_Update, this.drawOwnOfDay)
      this.listen(bossInfo, EventType.Boss_Day_Rank_Update, rows => this.drawRows(rows, ExpeditionsText.bestDamage))
      managerHub.bossMessageSender.sendBossRank(kind)
    } else if (killedBossId) {
      this.drawClubRows([])
      this.listen(bossInfo, EventType.Club_Boss_Log, this.drawClubRows)
      managerHub.bossMessageSender.sendClubBossLog(killedBossId)
    } else {
      this.drawClubRows(bossInfo.clubBossRankList ?? [])
      if (!bossInfo.clubBossRankList) this.listen(bossInfo, EventType.Club_Boss_Rank, () => this.setParams(params))
    }
  }

  private drawOwnOfDay(): void {
    const { selfRank: rank, hurt } = dataHub.bossInfo.dayBossInfoData
    drawStanding(this.ownRow, ExpeditionsText.bestDamage, { rank, hurt })
  }

  private drawClubRows(rows: readonly BossRankInfo[]): void {
    const standing = rows.find(row => row.userId === dataHub.selfPlayerInfo.userId)
    drawStanding(this.ownRow, ExpeditionsText.damage, standing)
    this.drawRows(rows, ExpeditionsText.damage)
  }

  private drawRows(rows: readonly BossRankInfo[], damageText: number): void {
    this.ui.content.setRows(rows, BossDCRankItem, { setup: row => setFields(row, { damageText }) })
    this.ui['2'].setVisible(rows.length === 0)
  }
}
