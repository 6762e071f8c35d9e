import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { boxScoreNeeded, eggRingTotal } from './scoreRules'

export class EggHouseRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { eggHouseInfo: eggs, itemInfoList } = dataHub
    const news = [
      [eggs, E.EggHouse_Info_Update, E.Common_RedDot_Update],
      [itemInfoList, E.ItemList_Update],
    ] as const
    this.rule(R.eggHouse, P.eggHousePanel, hasEggsToOpen, ...news)
  }
}

function hasEggsToOpen(): boolean {
  const { eggHouseInfo: eggs } = dataHub
  const ring = eggRingTotal()
  return (
    eggs.loginRedDot ||
    eggs.freeTime === 0 ||
    (ring !== null && eggs.expValue >= ring) ||
    [eggs.SILVER_FIND_TYPE, eggs.GOLD_FIND_TYPE].some(type => eggs.getItemCountByFindType(type) >= eggs.showRedCount)
  )
}

export class BlindBoxRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { blindBoxInfo: boxes } = dataHub
    this.rule(R.blindBoxCount, P.blindBoxPanel, () => boxes.hasRedDot, [boxes, E.BlindBox_RedDot])
    this.rule(R.blindBox, P.blindBoxPanel, hasBoxAward, [boxes, E.BlindBox_Info_Update])
  }
}

/** Whether the unused score is enough for the next award. Before the player has looked, null leaves the dot to the server. */
function hasBoxAward(): boolean | null {
  const { firstOpenBlindBoxPanel, noUseScore, curAwardIndex } = dataHub.blindBoxInfo
  return firstOpenBlindBoxPanel ? noUseScore >= boxScoreNeeded(curAwardIndex) : null
}
