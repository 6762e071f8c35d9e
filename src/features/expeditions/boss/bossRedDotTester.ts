import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { WEEK_CLOSES_SEC, weekTerms } from './bossRules'
import { BossKind } from './messages'

export const isBossOpen = (kind: number, showTip = false): boolean =>
  managerHub.systemOpenTester.isCanShow(PanelId.bossMainPanel, showTip, kind - 1)

/** Seconds in which the week boss can still be fought. */
export const weekSecondsLeft = (): number => dataHub.bossInfo.weekBossInfoData.endTime - WEEK_CLOSES_SEC - now()

/** Dots for free boss fights. */
export class BossRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.bossInfo, [E.Club_Boss_Times], this.updateClubBossRed)
    this.watch(dataHub.bossInfo, [E.Boss_Times_Update, E.Boss_Info_Update], this.updateBossTimesRed)
    this.watch(dataHub.clubInfo, [E.Club_Info], this.updateClubInfo)
  }

  private updateClubInfo(): void {
    this.updateClubBossRed()
    this.updateBossTimesRed(BossKind.week)
  }

  private updateClubBossRed(): void {
    const { bossInfo, clubInfo } = dataHub
    this.show(RedDot.clubBoss, clubInfo.isClubBossOpen() && clubInfo.hasClub() && bossInfo.curClubBossTimes < 1)
  }

  private updateBossTimesRed(kind: number): void {
    const { bossInfo, clubInfo } = dataHub
    if (kind === BossKind.day) this.show(RedDot.dayBoss, bossInfo.dayBossTimes < 1 && isBossOpen(kind))
    else if (kind === BossKind.week) {
      const hasFreeFight = bossInfo.weekBossTimes < weekTerms()[0]
      this.show(RedDot.weekBoss, hasFreeFight && clubInfo.hasClub() && isBossOpen(kind) && weekSecondsLeft() > 0)
    }
  }
}
