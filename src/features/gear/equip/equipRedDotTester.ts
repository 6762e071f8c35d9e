import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dot of the equipment menu. When heroes change, it also recalculates all gear dots of the line-up. */
export class EquipRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { equipInfoList, heroInfoList, ringInfo, selfPlayerInfo } = dataHub
    this.watch(heroInfoList, [EventType.HeroList_Update, EventType.HeroBattleSelectList_Update], this.checkGear)
    this.watch(selfPlayerInfo, [EventType.Player_Level_Update], () => equipInfoList.checkEquipRed())
    this.watch(equipInfoList, [EventType.Artifact_Red_Update, EventType.Equip_Red_Update], this.look)
    this.watch(ringInfo, [EventType.Ring_RedDot_Update], this.look)
  }

  private checkGear(): void {
    dataHub.equipInfoList.checkArtifactRedDot()
    dataHub.ringInfo.checkRingRedDot()
    dataHub.equipInfoList.checkEquipRed()
    dataHub.gemInfoList.checkRedDot()
  }

  private look(): void {
    const { equipInfoList, ringInfo } = dataHub
    this.show(RedDot.equip, equipInfoList.getArtifactRedDot() || equipInfoList.getEquipRedDot() || ringInfo.getRingRedDot())
  }
}
