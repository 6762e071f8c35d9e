import { EventType } from '#config/eventType.table'
import { dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { ExpeditionsText } from '../../expeditionsText.table'
import { clubRankRanges, RankAwardType, type RankRange, weekRankRanges } from '../bossRules'
import { BossKind } from '../messages'
import { addTabs, drawOwnRange, RangeRow, showTiers, TierRow } from './bossRows'

class BossDayAwardItem extends TierRow {
  static override readonly prefab = 'resources/ui/bossDayAwardPanel/bossDayAwardPanel_itemLayer.lh'
}

export class BossDayAwardPanel extends BasePanel<typeof import('./bossDayAwardPanel.view').default> {
  override initUI(): void {
    this.initFrame('di', 'DTSKDtips01dagban')
  }

  override initEvent(): void {
    this.listen(dataHub.bossInfo, EventType.Boss_Info_Update, this.resetView)
  }

  override resetView(): void {
    showTiers(this.ui.content, BossKind.day, BossDayAwardItem)
  }
}

class BossWeekDamageAwardItem extends TierRow {
  static override readonly prefab = 'resources/ui/bossWeekAeardPanel/bossWeekAeardPanel_clubAwardLayer.lh'
}

class BossWeekRankAwardItem extends RangeRow {
  static override readonly prefab = 'resources/ui/bossWeekAeardPanel/bossWeekAeardPanel_dayAwardLayer.lh'
}

/** The awards of the week boss by damage, by the club's rank and by the player's. */
export class BossWeekAwardPanel extends BasePanel<typeof import('./bossWeekAeardPanel.view').default> {
  private tab = 0

  override initUI(): void {
    this.initFrame('di', 'DTSKDtips01dagban')
    addTabs(
      this.ui.btnPos,
      this.getPanelId(),
      [ExpeditionsText.damageAwards, ExpeditionsText.clubRanking, ExpeditionsText.personalRanking],
      tab => this.selectTab(tab),
    )
  }

  override initEvent(): void {
    this.listen(dataHub.bossInfo, EventType.Boss_Info_Update, this.resetView)
  }

  override resetView(): void {
    showTiers(this.ui.clubContent, BossKind.week, BossWeekDamageAwardItem)
    this.selectTab(this.tab)
  }

  private selectTab(tab: number): void {
    const { ui } = this
    const scrollTo = tab === this.tab ? 'same' : 0
    this.tab = tab
    const { bossid, clubRank, selfRank } = dataHub.bossInfo.weekBossInfoData
    ui.clubContent.setVisible(tab === 0)
    ui.awardLayer.setVisible(tab > 0)
    if (tab === 0) return
    const ranges = weekRankRanges(bossid, tab === 1 ? RankAwardType.ofClubs : RankAwardType.personal)
    ui['awardLayer/content'].setRows(ranges, BossWeekRankAwardItem, { scrollTo })
    drawOwnRange(ui['awardLayer/own'], ranges, tab === 1 ? clubRank : selfRank)
  }
}

class BossClubAwardItem extends RangeRow {
  static override readonly prefab = 'resources/ui/bossClubAwardPanel/bossClubAwardPanel_wardItemLayer.lh'
}

/** The awards of the current club boss, for killing it and by rank. */
export class BossClubAwardPanel extends BasePanel<typeof import('./bossClubAwardPanel.view').default> {
  private ranges: RankRange[] = []

  override initUI(): void {
    const boss = dataHub.bossInfo.getBossTemp(BossKind.club)
    this.initFrame('di', 'DTSKDtips01dagban')
    this.ranges = boss ? clubRankRanges(boss) : []
    this.ui.cellPos.setItems(boss?.getClubAwards() ?? [])
    this.ui.content.setRows(this.ranges, BossClubAwardItem)
  }

  override initEvent(): void {
    this.listen(dataHub.bossInfo, EventType.Club_Boss_Rank, this.resetView)
  }

  override resetView(): void {
    drawOwnRange(this.ui.own, this.ranges, dataHub.bossInfo.clubBossSelfRank?.rank ?? 0)
  }
}
