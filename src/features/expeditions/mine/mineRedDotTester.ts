import { ConditionType } from '#config/defines/conditionType.table'
import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

const SICKLES_FOR_DOT = 20

const isOpen = () => isSystemOpen(PanelId.mineMainPanel)
const countOf = (itemId: number) => dataHub.itemInfoList.getItemCount(itemId)

export class MineRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { itemInfoList, mineInfo, researchInfo } = dataHub
    this.watch(researchInfo, [EventType.Research_Info_Update], this.updateResearchRed)
    this.watch(itemInfoList, [EventType.ItemList_Update], this.updateResearchRed)
    this.watch(mineInfo, [EventType.Mine_Item_LIst_Update], this.mineItemListUpdate)
    this.watch(mineInfo, [EventType.Mine_Time_Reply_Update], this.replyTimeUpdate)
  }

  private updateResearchRed(): void {
    if (isOpen()) this.show(RedDot.researchRed, dataHub.researchInfo.hasRed())
  }

  /** The dots for carts and potions show their counts, once after each log-in. */
  private mineItemListUpdate(): void {
    if (!isOpen()) return
    const { mineInfo, wonderActivityInfo } = dataHub
    for (const [itemId, redDotId, shown] of [
      [ItemId.CLEAR_CRASS_CAR, RedDot.mineCarRed, 'carRedFirst'],
      [ItemId.CLEAR_CRASS_DRUG, RedDot.mineBoonRed, 'boonRedFirst'],
    ] as const) {
      if (mineInfo[shown]) continue
      this._manager.changePopCount(redDotId, countOf(itemId))
      mineInfo[shown] = countOf(itemId) > 0
    }
    const sickles = countOf(ItemId.LIAN_DAO_ID)
    this.show(RedDot.mineDaoRed, sickles >= SICKLES_FOR_DOT)
    const [, needed] = configHub.conditionTemplateList.getValueList(ConditionType.MINE_AUTO_DATA)
    const hasCard = wonderActivityInfo.hasPrivilege(configHub.privilegeCardTemplateList.CardType_Mine)
    this.show(RedDot.mineAutoRed, hasCard && sickles >= needed)
  }

  private replyTimeUpdate(): void {
    const { mineInfo } = dataHub
    const isNews = mineInfo.carTeamUseTime <= 0 && !mineInfo.carTeamRedFirst
    if (isNews) mineInfo.carTeamRedFirst = true
    this.show(RedDot.mineCarTeamRed, isNews)
  }
}
