import { ItemId } from '../config/itemId.table'
import { ItemStateType } from '../config/itemStateType'
import type { ItemTemplateInfo } from '../config/itemTemplateList'
import { ItemRedDotType as Kind } from '../config/redDotId.table'
import { dataHub } from '../hubs'

type Test = (template: ItemTemplateInfo) => boolean

const id =
  (...ids: number[]): Test =>
  template =>
    ids.includes(template.id)
const category =
  (test: (categoryId: number) => boolean): Test =>
  template =>
    test(template.category_id)
const bag =
  (bagType: number): Test =>
  template =>
    template.bag_type === bagType

const is = ItemStateType

/**
 * Which changed items make which red dots doubtful, and who looks again. A kind without a re-check belongs to a feature
 * that has no state yet and is passed over.
 */
const rules: readonly [kind: number, concerns: Test, recheck?: () => void][] = [
  [Kind.Head, template => is.isHeadItem(template.id)],
  [Kind.Artifact, category(is.isArtifact), () => dataHub.equipInfoList.checkArtifactRedDot()],
  [Kind.Ring, category(is.isRing), () => dataHub.ringInfo.checkRingRedDot()],
  [Kind.Equip, id(ItemId.EQUIP_STONE), () => dataHub.equipInfoList.checkEquipRed()],
  [Kind.heroFragment, category(is.isHeroFragment), () => dataHub.heroInfoList.checkHeroBagPanelRedDotFlag()],
  [Kind.blindBox, category(is.isBlindBox)],
  [Kind.gem, category(is.isGem), () => dataHub.gemInfoList.checkRedDot()],
  [Kind.wishBox, id(ItemId.WISH_BOX_CARD)],
  [Kind.bagGiftPack, bag(5), () => dataHub.itemInfoList.checkPackRedDot()],
  [Kind.heroUpgrade, id(ItemId.STAGE_STONE_TEMPLATE_ID), recheckUpgrades],
  [Kind.douCat, id(ItemId.DOU_CAT_BANG)],
  [Kind.elfTreasureLottery, id(ItemId.Elf_TreasureLottery_ID)],
  [Kind.wingtTreasureLottery, id(ItemId.Wing_TreasureLottery_ID)],
  [Kind.mountTreasureLottery, id(ItemId.Mount_TreasureLottery_ID)],
  [Kind.roleFashion, category(is.isRoleFashion)],
  [Kind.roleBullet, category(is.isRoleBullet)],
  [Kind.roleWing, category(is.isRoleWing)],
  [Kind.roleMount, category(is.isRoleMount)],
  [Kind.heroFashion, category(is.isHeroFashion), () => dataHub.heroInfoList.checkRedDotHeroFashion()],
  [Kind.starPatternChouJiang, id(ItemId.STARPATTERN_CHOUJIANG_ID), () => dataHub.starPatternInfo.checkRedDotChouJiang()],
  [Kind.starPattern, category(is.isStarPattern), () => dataHub.starPatternInfo.checkStarPattenUpgradeRedDot()],
  [Kind.mine, template => is.isMine(template.id)],
  [Kind.merge, template => is.isMerge(template.category_id) && !bag(13)(template), () => dataHub.itemInfoList.checkMergeRedDot()],
  [Kind.title, category(is.isTitleUpLv)],
  [Kind.chenghao, category(is.isChenghaoJiHuo)],
  [Kind.mountEquip, category(is.isMountEquip)],
  [Kind.wingEquip, category(is.isWingEquip)],
  [Kind.leaderEquip, category(is.isLeaderEquip)],
  [Kind.mountDan, category(is.isMountDan)],
  [Kind.wingDan, category(is.isWingDan)],
  [Kind.mountStage, category(is.isMountStageItem)],
  [Kind.wingStage, category(is.isWingStageItem)],
  [Kind.jinglingLvDan, id(ItemId.ELF_LEVEL_ITEM_ID)],
  [Kind.jinglingActive, category(is.isJingling)],
  [Kind.jinglingBag, bag(13)],
  [Kind.collection, category(is.isCollection)],
  [Kind.rechargeCard, category(is.IsRechargeCard), () => dataHub.itemInfoList.checkRechargeCardRedDot()],
]

function recheckUpgrades(): void {
  dataHub.heroInfoList.checkHeroUpgradeRedDot()
  dataHub.selfPlayerInfo.checkLevelRedDot()
}

const rechecks = new Map(rules.map(([kind, , recheck]) => [kind, recheck]))

export function kindsToRecheck(template: ItemTemplateInfo): number[] {
  return rules.filter(([, concerns, recheck]) => recheck && concerns(template)).map(([kind]) => kind)
}

export function recheck(kind: number): void {
  rechecks.get(kind)?.()
}
