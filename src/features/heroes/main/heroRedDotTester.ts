import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PayType } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { awakeningRow, isAtAwakeningCap } from '../growth/levelOffer'

/** The dots of the hero screens. */
export class HeroRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { gemInfoList: gems, heroInfoList: heroes, itemInfoList, selfPlayerInfo: player } = dataHub
    const canRaise = () => heroes.getHeroUpgradeTotalRedDot() || player.getLevelRedDot() || gems.getGemTotalRedDot()
    this.rule(R.hero, null, canRaise, [heroes, E.HeroUpgrade_RedDot], [gems, E.Gem_RedDot_Update])
    this.hear(player.moneyInfo, [E.Player_Money_Update], payType => {
      if (payType !== PayType.Copper) return
      heroes.checkHeroUpgradeRedDot()
      player.checkLevelRedDot()
    })
    this.rule(R.heroBag, null, () => heroes.heroBagPanelRedDotFlag, [heroes, E.HeroBag_RedDot_Update])
    const team = [heroes, E.HeroList_Reserve_Update, E.HeroBattleSelectList_Update, E.HeroList_Update] as const
    this.rule(R.heroUpBattle, null, () => heroes.getUpBattleRed() === 1, team)
    this.rule(R.heroFashion, null, () => heroes.getHeroSkinRed(), [heroes, E.HeroItemInfo_Skin_Add, E.HeroList_Update])
    const patterns = [heroes, E.HeroBattleSelectList_Update, E.HeroStarPattern_RedDot] as const
    this.rule(R.heroStarPattern, P.starPatternEquipMainPanel, () => heroes.getAllHeroStarPatternRed(), patterns)
    this.recount(() => heroes.checkHeroStarPatternRedDot())
    this.recount(() => heroes.checkLinkRed())
    const awakening = [
      [heroes, E.HeroList_Update],
      [managerHub.gameDispatcher, E.Player_AwakenStage_Update],
      [itemInfoList, E.ItemList_Update],
      [player, E.Player_Level_Update],
    ] as const
    this.recount(
      () => {
        const isReady = canAwaken()
        this.show(R.awakening, isReady)
        player.checkAwakenRedDot(isReady)
      },
      ...awakening,
    )
    this.hear(player, [E.Player_Level_Update], () => heroes.checkHeroUpgradeRedDot())
  }
}

/** Whether the leader has reached the level cap of an awakening stage and can pay for the next stage. */
function canAwaken(): boolean {
  const { heroInfoList, itemInfoList, selfPlayerInfo } = dataHub
  const openLevel = configHub.conditionTemplateList.getHeroAwakeningOpenLevel()
  if (!isSystemOpen(P.heroAwakeningPanel) || selfPlayerInfo.userLevel < openLevel) return false
  if (!heroInfoList.getIsCanAwaken() || !isAtAwakeningCap()) return false
  const next = awakeningRow(1)
  return next !== null && itemInfoList.getItemCount(ItemStateType.STAGE_STONE_TEMPLATE_ID) >= next.needStageStone
}
