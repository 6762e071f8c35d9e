/*
 * Registers the rules that light the dots for boss fights costing nothing. Each rule joins an
 * opening check with the count of fights made, and names the events after which it is tested
 * again.
 */
import { EventType as E } from '#config/eventType.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { isBossOpen, weekSecondsLeft, weekTerms } from './bossRules'
import { BossKind } from './messages'

/** Dots for free boss fights. */
export class BossRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { bossInfo: bosses, clubInfo: club } = dataHub
    const fights = [bosses, E.Boss_Times_Update, E.Boss_Info_Update] as const
    // With 2 free fights, counts 0 and 1 light the dot and 2 does not. The seconds left already
    // exclude the closing hour.
    const hasWeekFight = () => club.hasClub() && bosses.weekBossTimes < weekTerms()[0] && weekSecondsLeft() > 0
    const hasClubFight = () => club.hasClub() && bosses.curClubBossTimes < 1
    this.rule(R.dayBoss, null, () => isBossOpen(BossKind.day) && bosses.dayBossTimes < 1, fights)
    this.rule(R.weekBoss, null, () => isBossOpen(BossKind.week) && hasWeekFight(), fights, [club, E.Club_Info])
    const clubNews = [
      [bosses, E.Club_Boss_Times],
      [club, E.Club_Info],
    ] as const
    this.rule(R.clubBoss, null, () => club.isClubBossOpen() && hasClubFight(), ...clubNews)
  }
}
