import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PayType } from '#config/items/itemId.table'
import { ItemStateType } from '#config/items/itemStateType'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dots of the hero screens. */
export class HeroRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { gemInfoList, heroInfoList: heroes, itemInfoList, selfPlayerInfo } = dataHub
    this.watch(heroes, [E.HeroBag_RedDot_Update], () => this.show(RedDot.heroBag, heroes.heroBagPanelRedDotFlag))
    this.watch(heroes, [E.HeroUpgrade_RedDot], this.onHeroRedDotUpdate)
    this.watch(gemInfoList, [E.Gem_RedDot_Update], this.onHeroRedDotUpdate)
    this.watch(heroes, [E.HeroList_Reserve_Update, E.HeroBattleSelectList_Update, E.HeroList_Update], this.lookAtPlaces)
    this.watch(heroes, [E.HeroBattleSelectList_Update, E.HeroStarPattern_RedDot], () =>
      this.show(RedDot.heroStarPattern, heroes.getAllHeroStarPatternRed()),
    )
    this.watch(heroes, [E.HeroItemInfo_Skin_Add], () => this.show(RedDot.heroFashion, heroes.getHeroSkinRed()))
    this.watch(selfPlayerInfo.moneyInfo, [E.Player_Money_Update], this.onGoldUpdate)
    this.watch(selfPlayerInfo, [E.Player_Level_Update], this.onPlayerLevelUpdate)
    this.watch(heroes, [E.HeroList_Update], this.onHeroAwakeningUpdate)
    this.watch(managerHub.gameDispatcher, [E.Player_AwakenStage_Update], this.onHeroAwakeningUpdate)
    this.watch(itemInfoList, [E.ItemList_Update], this.onHeroAwakeningUpdate)
  }

  private lookAtPlaces(): void {
    this.show(RedDot.heroUpBattle, dataHub.heroInfoList.getUpBattleRed() === 1)
  }

  private onHeroRedDotUpdate(): void {
    const { gemInfoList, heroInfoList, selfPlayerInfo } = dataHub
    this.show(
      RedDot.hero,
      heroInfoList.getHeroUpgradeTotalRedDot() || selfPlayerInfo.getLevelRedDot() || gemInfoList.getGemTotalRedDot(),
    )
  }

  private onHeroAwakeningUpdate(): void {
    const isReady = canAwaken()
    this.show(RedDot.awakening, isReady)
    dataHub.selfPlayerInfo.checkAwakenRedDot(isReady)
  }

  private onGoldUpdate(payType: number): void {
    if (payType !== PayType.Copper) return
    dataHub.heroInfoList.checkHeroUpgradeRedDot()
    dataHub.selfPlayerInfo.checkLevelRedDot()
  }

  private onPlayerLevelUpdate(): void {
    this.onHeroAwakeningUpdate()
    dataHub.heroInfoList.checkHeroUpgradeRedDot()
  }
}

/** Whether the leader has reached the level cap of an awakening stage and can pay for the next stage. */
function canAwaken(): boolean {
  const { conditionTemplateList, stageTemplateList: stages } = configHub
  const { heroInfoList, itemInfoList, selfPlayerInfo } = dataHub
  const { awakenStageCount = 0, userLevel } = selfPlayerInfo
  if (!isSystemOpen(PanelId.heroAwakeningPanel) || userLevel < conditionTemplateList.getHeroAwakeningOpenLevel()) return false
  if (!heroInfoList.getIsCanAwaken()) return false
  const next = stages.getTemp(stages.Type_Awakening, awakenStageCount + 1)
  return (
    stages.getTemp(stages.Type_Awakening, awakenStageCount)?.maxLevel === userLevel &&
    next !== null &&
    itemInfoList.getItemCount(ItemStateType.STAGE_STONE_TEMPLATE_ID) >= next.needStageStone
  )
}
