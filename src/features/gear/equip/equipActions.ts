import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { UpgradeCode } from '#state/equipInfoList'
import { EQUIP_PLACES, type HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { GearText } from '../gearText.table'

// Actions of both the hero's equipment tab and the equipment main view.

/** The screen of a tap. The main view checks in another order and may open a limited offer. */
type EquipScreen = 'tab' | 'main'

const Refusal = {
  noLevel: GearText.allEquipmentAtTop,
  playerLevel: GearText.equipmentAboveLeader,
  highest: GearText.equipmentAtTop,
  tabPlayerLevel: SharedText.leaderLevelLimits,
} as const

interface UpgradeOffer {
  caption: string
  step: number
  itemId: number
  cost: number
  canPay: boolean
  changesQuality: boolean
}

/** The next upgrade of one place; null at the highest level. */
export function upgradeOffer(hero: HeroItemInfo, place: number): UpgradeOffer | null {
  const nextRow = configHub.equipTemplateList.getLevelInfo(place, hero.getEquipLevel(place) + 1)
  const plan = dataHub.equipInfoList.getNextUpgradeInfo(hero.templateId, place)
  const [price] = plan?.costMap ?? []
  if (!nextRow || !plan || !price) return null
  const changesQuality = nextRow.quality !== hero.getEquipQuality(place)
  const caption = changesQuality ? text(SharedText.riseStage) : text(SharedText.raiseLevels, plan.upgradeLevel)
  return { caption, step: plan.upgradeLevel, itemId: price[0], cost: price[1], canPay: plan.isCanCost, changesQuality }
}

/** If an `UpgradeCode` forbids the level, tells the player why and returns true. */
function refuseLevel(code: number): boolean {
  if (code !== UpgradeCode.noLevel && code !== UpgradeCode.playerLevel) return false
  managerHub.tipsManager.showFloatDesc(code === UpgradeCode.noLevel ? Refusal.noLevel : Refusal.playerLevel)
  return true
}

export function upgradeAll(hero: HeroItemInfo, screen: EquipScreen): void {
  const plan = dataHub.equipInfoList.getOneKeyUpgradeList(hero.templateId)
  if (!plan || refuseLevel(plan.code)) return
  if (plan.code === UpgradeCode.material) {
    if (screen === 'main') dataHub.timeLimitGiftInfo.isCanSendLimitGift = true
    managerHub.tipsManager.showItemNotEnoughTip(ItemId.EQUIP_STONE)
    managerHub.tipsManager.showItemGetPathTips(ItemId.EQUIP_STONE)
    return
  }
  const risen = plan.arr.filter(({ place, level }) => level > hero.getEquipLevel(place))
  managerHub.equipMessageSender.sendUpgradeEquip(
    hero.templateId,
    risen.map(({ place, level }) => [place, level]),
  )
}

export function upgradePlace(hero: HeroItemInfo, place: number, screen: EquipScreen): void {
  const level = hero.getEquipLevel(place)
  const offer = upgradeOffer(hero, place)
  const isAtPlayerLevel = level >= dataHub.selfPlayerInfo.userLevel
  const { tipsManager } = managerHub
  if (isAtPlayerLevel && screen === 'main') tipsManager.showFloatDesc(Refusal.playerLevel)
  else if (!offer) tipsManager.showFloatDesc(Refusal.highest)
  else if (isAtPlayerLevel) tipsManager.showFloatDesc(Refusal.tabPlayerLevel)
  else if (dataHub.itemInfoList.isItemEnough(offer.itemId, offer.cost, true, true)) {
    if (offer.step === 1 && offer.changesQuality)
      managerHub.uiManager.showPanel(PanelId.equipUpQualityPanel, [place, level, hero.templateId])
    else managerHub.equipMessageSender.sendUpgradeEquip(hero.templateId, [[place, level + offer.step]])
  }
}

/** Buys the level that raises the quality, after the player has confirmed it. */
export function raiseQuality(heroId: number, place: number, level: number): void {
  const { equipInfoList: gear } = dataHub
  if (refuseLevel(gear.isCanUpgrade(place, level, 1).code)) return
  if (gear.isEnoughUpgrade(place, level, 1).canUpgrade)
    managerHub.equipMessageSender.sendUpgradeEquip(heroId, [[place, level + 1]])
  else managerHub.tipsManager.showItemNotEnoughTip(ItemId.EQUIP_STONE)
}

export function askToResetEquip(hero: HeroItemInfo): void {
  const { tipsManager, equipMessageSender } = managerHub
  if (EQUIP_PLACES.every(place => hero.getEquipLevel(place) <= 1)) tipsManager.showFloatDesc(GearText.equipmentNotRaised)
  else tipsManager.showDialogTip(text(GearText.resetEquipmentQuestion), () => equipMessageSender.sendResetEquip(hero.templateId))
}

/** The place of an artifact or a ring on a hero. */
export interface WearSlot {
  /** The name of the empty slot. */
  textId: number
  worn(heroId: number): ItemInfo | null
  hasDot(heroId: number, screen: EquipScreen): boolean
  /** Opens the tip of the worn item, or the choice for an empty slot. */
  open(hero: HeroItemInfo): void
  takeOff(heroId: number, item: ItemInfo): void
}

export const artifactSlot: WearSlot = {
  textId: GearText.artifactCard,
  worn: heroId => dataHub.equipInfoList.getArtifactItemInfoByHeroId(heroId),
  hasDot: (heroId, screen) =>
    screen === 'main'
      ? dataHub.equipInfoList.getArtifactRedDotByHeroId(heroId)
      : dataHub.equipInfoList.getOtherHeroArtifactRedDot(heroId),
  open(hero) {
    const artifact = this.worn(hero.templateId)
    if (artifact) managerHub.tipsManager.showArtifactTip(artifact, hero)
    else managerHub.uiManager.showPanel(PanelId.artifactSelectPanel, hero)
  },
  takeOff: heroId => managerHub.equipMessageSender.sendArtifactEquip(heroId, 0),
}

export const ringSlot = (place: number): WearSlot => ({
  textId: GearText.ring,
  worn: heroId => dataHub.ringInfo.getRingInfoByHeroId(heroId, place),
  hasDot(heroId) {
    return dataHub.ringInfo.callsForRing(this.worn(heroId))
  },
  open(hero) {
    const ring = this.worn(hero.templateId)
    if (ring) managerHub.tipsManager.showRingTip(true, ring, hero)
    else managerHub.uiManager.showPanel(PanelId.ringEquipPanel, [hero.templateId, place])
  },
  takeOff: (_heroId, ring) => managerHub.ringMessageSender.sendRingEquip(ring.id, 0),
})
