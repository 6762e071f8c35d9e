import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { gemCopyDefines } from './gemCopy/gemCopyRules'
import { FloorState } from './gemCopy/messages'
import { MYSTERY_SHOPS, SHOP_DOTS } from './leaderCopy/leaderCopyRules'

/** The dots of the secret realm and of the gem, common and leader copies. Some show a count. */
export class CopyRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { commonCopyInfo, gemCopyInfo: gems, leaderCopyInfo: run, shiKongMiJingInfo: realm } = dataHub
    const floors = [realm, E.ShikongMiJing_FirstPass, E.ShikongMiJing_Info, E.ShikongMiJing_FirstPassAward] as const
    this.rule(R.shiKongMiJingTodayAward, P.ShiKongMiJingPanel, hasFloorAward, floors)

    const gemRule = (redDotId: number, event: string, answer: () => boolean | number) =>
      this.rule(redDotId, P.gemCopyMainPanel, () => isSystemOpen(P.copyMainPanel) && answer(), [gems, event])
    gemRule(R.gemCopyHp, E.Gem_Copy_Hp_Update, () => gems.curLeftHp)
    gemRule(R.gemCopyAward, E.Gem_Copy_Info_Update, () => gems.curState === FloorState.converted)
    gemRule(R.gemCopySui, E.Gem_Copy_Score_Update, () => gems.curScore >= gemCopyDefines().scoreTarget)

    const tries = [commonCopyInfo, E.Common_Copy_Data_Update] as const
    this.rule(R.commonCopy, P.commonCopyInfoPanel, () => commonCopyInfo.getAllLeftTimes(), tries)

    this.rule(R.leaderCopyFight, P.leaderCopyMainPanel, canFightOn, [run, E.Leader_Copy_Left_Life, E.Leader_Copy_Info])
    // A mystery shop's dot goes out when the shop is opened.
    this.hear(run, [E.Leader_Copy_Info], () => {
      const shop = SHOP_DOTS[MYSTERY_SHOPS.indexOf(run.refreshShopId)]
      if (shop && isSystemOpen(P.leaderCopyMainPanel)) this.show(shop, true)
    })
  }
}

/** Until the player has opened the realm, the server sets this dot. */
function hasFloorAward(): boolean | null {
  const { shiKongMiJingInfo: realm } = dataHub
  if (!realm.firstOpenPanel) return null
  return [...realm.firstPassList.keys()].some(floor => !realm.getFirstPassIsAward(floor))
}

function canFightOn(): boolean {
  const { leftLiveCount, dieHeroCount, gateId } = dataHub.leaderCopyInfo
  return (leftLiveCount === -1 || dieHeroCount === 0) && gateId < configHub.leaderCopyTemplateList.Max_Gate_Id
}
