import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { gemCopyDefines } from './gemCopy/gemCopyRules'
import { FloorState } from './gemCopy/messages'

const isGemCopyOpen = () => isSystemOpen(PanelId.copyMainPanel) && isSystemOpen(PanelId.gemCopyMainPanel)

/** The dots of the secret realm and of the gem, common and leader copies. Dots of a closed system do not change. */
export class CopyRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { commonCopyInfo, gemCopyInfo, leaderCopyInfo, selfPlayerInfo, shiKongMiJingInfo } = dataHub
    const realm = [E.ShikongMiJing_FirstPass, E.ShikongMiJing_Info, E.ShikongMiJing_FirstPassAward]
    this.watch(shiKongMiJingInfo, realm, this.onFirstPassRedDot)
    this.watch(gemCopyInfo, [E.Gem_Copy_Hp_Update], this.hpUpdate)
    this.watch(gemCopyInfo, [E.Gem_Copy_Info_Update], this.infoUpdate)
    this.watch(gemCopyInfo, [E.Gem_Copy_Score_Update], this.scoreUpdate)
    this.watch(commonCopyInfo, [E.Common_Copy_Data_Update], this.commonCopyUpdate)
    this.watch(leaderCopyInfo, [E.Leader_Copy_Left_Life], this.leaderCopyLeftLifeUpdate)
    this.watch(leaderCopyInfo, [E.Leader_Copy_Info], this.leaderCopyUpdate)
    this.watch(selfPlayerInfo, [E.Gate_Update], this.leaderCopyLeftLifeUpdate)
    this.watch(selfPlayerInfo, [E.Vip_Info_Update], this.gemCopyUpdate)
    // At a log-in stamina and tries arrive before the gate that unlocks the copies, so a new gate checks them again.
    this.watch(selfPlayerInfo, [E.Gate_Update], this.gemCopyUpdate)
    this.watch(selfPlayerInfo, [E.Gate_Update], this.commonCopyUpdate)
  }

  /** Until the player has opened the realm, the server sets this dot. */
  private onFirstPassRedDot(): void {
    const { shiKongMiJingInfo: realm } = dataHub
    if (!realm.firstOpenPanel) return
    const waits = [...realm.firstPassList.keys()].some(floor => !realm.getFirstPassIsAward(floor))
    this.show(RedDot.shiKongMiJingTodayAward, waits)
  }

  private gemCopyUpdate(): void {
    this.hpUpdate()
    this.infoUpdate()
    this.scoreUpdate()
  }

  private hpUpdate(): void {
    if (isGemCopyOpen()) this._manager.changePopCount(RedDot.gemCopyHp, dataHub.gemCopyInfo.curLeftHp)
  }

  private infoUpdate(): void {
    if (isGemCopyOpen()) this.show(RedDot.gemCopyAward, dataHub.gemCopyInfo.curState === FloorState.converted)
  }

  private scoreUpdate(): void {
    if (isGemCopyOpen()) this.show(RedDot.gemCopySui, dataHub.gemCopyInfo.curScore >= gemCopyDefines().scoreTarget)
  }

  private commonCopyUpdate(): void {
    if (!isSystemOpen(PanelId.commonCopyInfoPanel)) return
    this._manager.changePopCount(RedDot.commonCopy, dataHub.commonCopyInfo.getAllLeftTimes())
  }

  private leaderCopyLeftLifeUpdate(): void {
    if (!isSystemOpen(PanelId.leaderCopyMainPanel)) return
    const { leftLiveCount, dieHeroCount, gateId } = dataHub.leaderCopyInfo
    const canFight = leftLiveCount === -1 || dieHeroCount === 0
    this.show(RedDot.leaderCopyFight, canFight && gateId < configHub.leaderCopyTemplateList.Max_Gate_Id)
  }

  /** A mystery shop's dot goes out when the shop is opened. */
  private leaderCopyUpdate(): void {
    if (!isSystemOpen(PanelId.leaderCopyMainPanel)) return
    this.leaderCopyLeftLifeUpdate()
    const { Leader_Shop1, Leader_Shop2, Leader_Shop3 } = configHub.shopType
    const { refreshShopId } = dataHub.leaderCopyInfo
    if (refreshShopId === Leader_Shop1) this.show(RedDot.leaderShop1, true)
    if (refreshShopId === Leader_Shop2) this.show(RedDot.leaderShop2, true)
    if (refreshShopId === Leader_Shop3) this.show(RedDot.leaderShop3, true)
  }
}
