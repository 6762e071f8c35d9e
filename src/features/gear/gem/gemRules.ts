import { PanelId } from '#config/panels/panelId.table'
import { PropertyId } from '#config/properties/propertyId.table'
import { PropertyItem, sumsOf } from '#config/properties/propertyItem'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { GearText } from '../gearText.table'
import { bestQuality, descending, first, sortItems } from '../widgets/itemOrder'

export const gemRowOf = (gem: ItemInfo) => configHub.gemTemplateList.getTemp(gem.tempId)
export const gemLevelOf = (gem: ItemInfo): number => gemRowOf(gem)?.level ?? 0
export const gemPropertiesOf = (gem: ItemInfo | null): PropertyItem[] => (gem && gemRowOf(gem)?.getProperty()) ?? []
export const isTopGem = (gem: ItemInfo): boolean => !gems.nextOf(gem.tempId)

/** The differences between gems and soul stones on the screens that they share. */
export interface StoneKind {
  nameText: number
  propertiesText: number
  upgradePanel: number
  rowOf(stone: ItemInfo): { place: number; level: number; getProperty(): PropertyItem[] } | null
  nextOf(itemId: number): number | undefined
  canUpgrade(stone: ItemInfo, showTip?: boolean): boolean
  sendUpgrade(stone: ItemInfo): void
  showTip(stone: ItemInfo, hasButtons?: boolean, isPreview?: boolean): void
}

export const gems: StoneKind = {
  nameText: SharedText.gem,
  propertiesText: GearText.gemProperties,
  upgradePanel: PanelId.gemUpgradePanel,
  rowOf: gemRowOf,
  nextOf: itemId => configHub.gemTemplateList.getNextItemId(itemId),
  canUpgrade: (gem, showTip) => dataHub.gemInfoList.canGemUpgrade(gem, showTip),
  sendUpgrade: gem => managerHub.equipMessageSender.sendGemUpgrade(gem.id),
  showTip: (gem, hasButtons, isPreview) => managerHub.tipsManager.showGemTip(gem, hasButtons, isPreview),
}

/** The item template with the highest level in a stone's line. */
export function topOfLine(itemId: number, kind = gems): number {
  const nextId = kind.nextOf(itemId)
  return nextId ? topOfLine(nextId, kind) : itemId
}

/** The best unworn gem for a place, if the hero has none or a lower one there. */
export function betterGemFor(hero: HeroItemInfo, place: number): ItemInfo | undefined {
  const best = dataHub.gemInfoList.getBestGemByPlace(place)
  const worn = hero.getGem(place)
  return best && (!worn || dataHub.gemInfoList.isGemBetter(worn, best)) ? best : undefined
}

/** Every gem for a place, unworn ones first. */
export function gemsToChoose(place: number): ItemInfo[] {
  const fitting = dataHub.itemInfoList.getItemList(configHub.itemtemplateList.BAG_TYPE_GEM, gem => gemRowOf(gem)?.place === place)
  return sortItems(fitting, [first(gem => !dataHub.gemInfoList.getHeroByItemId(gem.id)), bestQuality, descending(gemLevelOf)])
}

const BASE_PROPERTIES: readonly number[] = [PropertyId.attack, PropertyId.hp, PropertyId.defence]

/** Sums by id: the three base properties always, the others in the order of their first appearance. */
export function totalsOf(properties: readonly PropertyItem[]): { base: PropertyItem[]; other: PropertyItem[] } {
  const sums = sumsOf(properties, new Map(BASE_PROPERTIES.map(id => [id, 0])))
  const totals = Array.from(sums, ([id, value]) => {
    const total = new PropertyItem()
    total.setData(id, value)
    return total
  })
  return { base: totals.slice(0, BASE_PROPERTIES.length), other: totals.slice(BASE_PROPERTIES.length) }
}
