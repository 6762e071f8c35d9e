/*
 * Ties the mine's red dots to checks on the bag, the research, the card and the cart team, and to
 * the events that can change them. Three of the dots are news for one log-in only: their flags
 * live in `MineInfo` and last until its `clear` resets them.
 */
import { EventType as E } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { mineSettings } from './mineRules'

const SICKLES_FOR_DOT = 20

const countOf = (itemId: number) => dataHub.itemInfoList.getItemCount(itemId)

export class MineRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { itemInfoList, mineInfo: mine, researchInfo: research, wonderActivityInfo: welfare } = dataHub
    const tools = [mine, E.Mine_Item_LIst_Update] as const
    const researchNews = [
      [research, E.Research_Info_Update],
      [itemInfoList, E.ItemList_Update],
    ] as const
    this.rule(R.researchRed, P.mineMainPanel, () => research.hasRed(), ...researchNews)
    this.rule(R.mineCarRed, P.mineMainPanel, () => countOnce(ItemId.CLEAR_CRASS_CAR, 'carRedFirst'), tools)
    this.rule(R.mineBoonRed, P.mineMainPanel, () => countOnce(ItemId.CLEAR_CRASS_DRUG, 'boonRedFirst'), tools)
    this.rule(R.mineDaoRed, P.mineMainPanel, () => countOf(ItemId.LIAN_DAO_ID) >= SICKLES_FOR_DOT, tools)
    // Two sources, because the check reads both the sickle count and the card.
    this.rule(R.mineAutoRed, P.mineMainPanel, canMowAlone, tools, [welfare, E.Privilege_Info_Update])
    this.hear(mine, [E.Mine_Time_Reply_Update], () => {
      // The first update with a rested team shows the dot and sets the flag, so the next update
      // hides it. An update with a team still away hides it too, but leaves the flag alone.
      const isNews = mine.carTeamUseTime <= 0 && !mine.carTeamRedFirst
      if (isNews) mine.carTeamRedFirst = true
      this.show(R.mineCarTeamRed, isNews)
    })
  }
}

/** The dots for carts and potions show their counts, once after each log-in. */
function countOnce(itemId: number, shown: 'carRedFirst' | 'boonRedFirst'): number | null {
  // Asking has a side effect: with 3 carts the first call returns 3 and sets the flag, later calls
  // return null. A count of 0 leaves the flag unset, so carts gained later are still announced.
  const { mineInfo } = dataHub
  if (mineInfo[shown]) return null
  mineInfo[shown] = countOf(itemId) > 0
  return countOf(itemId)
}

function canMowAlone(): boolean {
  const hasCard = dataHub.wonderActivityInfo.hasPrivilege(configHub.privilegeCardTemplateList.CardType_Mine)
  return hasCard && countOf(ItemId.LIAN_DAO_ID) >= mineSettings().autoDigCost
}
