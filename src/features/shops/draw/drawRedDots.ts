import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** Ladders of the score table. */
const [BOXES, EGGS] = [1, 2]

export class EggHouseRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.eggHouseInfo, [EventType.EggHouse_Info_Update], this.updateRed)
    this.watch(dataHub.itemInfoList, [EventType.ItemList_Update], this.updateRed)
    this.watch(dataHub.selfPlayerInfo, [EventType.Gate_Update], this.updateRed)
  }

  private updateRed(): void {
    if (!isSystemOpen(PanelId.eggHousePanel)) return
    const info = dataHub.eggHouseInfo
    const ring = configHub.scoreTemplateList.getItem(EGGS, info.getExpLevel + 1)
    this.show(
      RedDot.eggHouse,
      info.loginRedDot ||
        info.freeTime === 0 ||
        (ring !== null && info.expValue >= ring.totalExp) ||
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

  /** The unspent score reaches the next award. */
  private updateAward(): void {
    const { firstOpenBlindBoxPanel, noUseScore, curAwardIndex } = dataHub.blindBoxInfo
    const { scoreTemplateList } = configHub
    const next = scoreTemplateList.getItem(BOXES, curAwardIndex + 1) ?? scoreTemplateList.getItem(BOXES, 1)
    const reached = scoreTemplateList.getItem(BOXES, curAwardIndex)?.totalExp ?? 0
    this.show(RedDot.blindBox, firstOpenBlindBoxPanel && next !== null && noUseScore >= next.totalExp - reached)
  }
}
