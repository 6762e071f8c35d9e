/*
 * Ties the equipment menu's dot to artifacts, equipment and rings. Changes of heroes or line-up
 * make the lists recalculate their dots, and the lists' own dot events are what the rule listens
 * to.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dot of the equipment menu. When heroes change, it also recalculates all gear dots of the line-up. */
export class EquipRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { equipInfoList: gear, gemInfoList: gems, heroInfoList, ringInfo: rings, selfPlayerInfo } = dataHub
    // Gems are recalculated here as well, though canImprove does not ask them.
    this.hear(heroInfoList, [E.HeroList_Update, E.HeroBattleSelectList_Update], () => {
      gear.checkArtifactRedDot()
      rings.checkRingRedDot()
      gear.checkEquipRed()
      gems.checkRedDot()
    })
    // A new player level recalculates the equipment dots alone.
    this.hear(selfPlayerInfo, [E.Player_Level_Update], () => gear.checkEquipRed())
    const news = [
      [gear, E.Artifact_Red_Update, E.Equip_Red_Update],
      [rings, E.Ring_RedDot_Update],
    ] as const
    const canImprove = () => gear.getArtifactRedDot() || gear.getEquipRedDot() || rings.getRingRedDot()
    this.rule(R.equip, P.equipMainPanel, canImprove, ...news)
  }
}
