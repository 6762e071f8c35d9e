import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { boxScoreNeeded, eggRingTotal } from './scoreRules'

export class EggHouseRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.eggHouseInfo, [EventType.EggHouse_Info_Update], this.updateRed)
    this.watch(dataHub.itemInfoList, [EventType.ItemList_Update], this.updateRed)
    this.watch(dataHub.selfPlayerInfo, [EventType.Gate_Update], this.updateRed)
  }

  private updateRed(): void {
    if (!isSystemOpen(PanelId.eggHousePanel)) return
    const info = dataHub.eggHouseInfo
    const ring = eggRingTotal()
    this.show(
      RedDot.eggHouse,
      info.loginRedDot ||
        info.freeTime === 0 ||
        (ring !== null && info.expValue >= ring) ||
        [info.SILVER_FIND_TYPE, info.GOLD_FIND_TYPE].some(type => info.getItemCountByFindType(type) >= info.showRedCount),
    )
  }
}

export class BlindBoxRedDotTester extends RedDotTester {
  override initEvent(): void {
    const info = dataHub.blindBoxInfo
    this.watch(info, [EventType.BlindBox_RedDot], () => this._manager.changePopCount(RedDot.blindBoxCount, info.hasRedDot))
    this.watch(info, [EventType.BlindBox_Info_Update], this.updateAward)
  }

  /** The dot is lit if the unused score is enough for the next award. */
  private updateAward(): void {
    const { firstOpenBlindBoxPanel, noUseScore, curAwardIndex } = dataHub.blindBoxInfo
    this.show(RedDot.blindBox, firstOpenBlindBoxPanel && noUseScore >= boxScoreNeeded(curAwardIndex))
  }
}
