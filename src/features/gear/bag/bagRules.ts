import { isSystemOpen } from '#config/guide/openRules'
import { ItemCategory } from '#config/items/itemId.table'
import { ItemStateType as is } from '#config/items/itemStateType'
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { CARDS_FOR_DOT } from '#state/itemInfoList'
import { GearText } from '../gearText.table'
import { gemLevelOf, gemRowOf } from '../gem/gemRules'
import { bestQuality, descending, first, highestLevel, lowestTemplate, type SortKey, sortItems } from '../widgets/itemOrder'

export const BagType = {
  materials: 1,
  fragments: 3,
  gifts: 5,
  artifacts: 6,
  rings: 7,
  gems: 8,
  starPatterns: 9,
  elves: 13,
} as const

const sortIndex: SortKey = item => item.template?.sortIndex ?? 0
const worn = first(item => item.equippedHeroId !== 0)
const byTemplate = [descending(sortIndex), lowestTemplate]

const orders = {
  general: [worn, bestQuality, ...byTemplate],
  artifact: [worn, bestQuality, highestLevel, lowestTemplate],
  ring: [first(ring => dataHub.ringInfo.getRingItemEquipedHero(ring.id)), bestQuality, ...byTemplate],
  gem: [
    first(gem => dataHub.gemInfoList.getRedDotByItemId(gem.id)),
    first(gem => dataHub.gemInfoList.getHeroByItemId(gem.id)),
    descending(gemLevelOf),
    gem => gemRowOf(gem)?.place ?? 0,
    ...byTemplate,
  ],
  elf: [sortIndex, bestQuality, lowestTemplate],
} satisfies Record<string, SortKey[]>

export interface BagTab {
  bagType: number
  textId: number
  dots: readonly number[]
  order: readonly SortKey[]
}

const tab = (bagType: number, textId: number, order: SortKey[], ...dots: number[]): BagTab => ({ bagType, textId, order, dots })

const TABS = [
  tab(BagType.gifts, GearText.gifts, orders.general, RedDot.bagPackReadDot, RedDot.chenghaoBag, RedDot.rechargeCardRed),
  tab(BagType.materials, GearText.materials, orders.general, RedDot.bagMergeMaters, RedDot.collection),
  tab(BagType.fragments, GearText.fragments, orders.general),
  tab(BagType.artifacts, SharedText.artifact, orders.artifact, RedDot.bagArtifactRedDot),
  tab(BagType.rings, GearText.ring, orders.ring),
  tab(BagType.gems, SharedText.gem, orders.gem, RedDot.bagGemRedDot),
  tab(BagType.starPatterns, GearText.starPatterns, orders.general),
  tab(BagType.elves, SharedText.elf, orders.elf, RedDot.bagJinglingRedDot),
]

export const openTabs = (): BagTab[] =>
  TABS.filter(({ bagType }) => bagType !== BagType.gems || isSystemOpen(PanelId.heroGemTabView))

export const itemsOfTab = ({ bagType, order }: BagTab): ItemInfo[] => sortItems(dataHub.itemInfoList.getItemList(bagType), order)

export const isNewcomerBox = (category: number): boolean => category === ItemCategory.CREATE_ROLE_BOX
export const isGateReached = ({ scriptArr }: ItemTemplateInfo): boolean => dataHub.selfPlayerInfo.currentGateId >= scriptArr[0]
export const gateNeeded = ({ scriptArr }: ItemTemplateInfo): string => `达到${scriptArr[0]}关方可开启礼包！`

type DotRule = readonly [applies: (item: ItemInfo) => boolean, hasDot: (item: ItemInfo, template: ItemTemplateInfo) => boolean]

const ofKind = (test: (category: number) => boolean) => (item: ItemInfo) => test(item.getCategoryId())
const threshold = (item: ItemInfo) => configHub.conditionTemplateList.getGiftItemCheckRedDotNum(item.getCategoryId())

function canActivateElf({ tempId }: ItemInfo): boolean {
  const elf = configHub.elfTemplateList.getItemInfoItemId(tempId)
  return !!elf && dataHub.elfInfo.getActiveRedById(elf.id)
}

function canRaiseTreasure({ tempId }: ItemInfo): boolean {
  const treasure = configHub.treasureTemplateList.getAllList().find(({ needItemId }) => needItemId === tempId)
  return !!treasure && dataHub.collectionInfo.getRedById(treasure.id)
}

/** The first rule that applies decides. */
const DOT_RULES: readonly DotRule[] = [
  [item => threshold(item) !== null, item => item.count >= threshold(item)!],
  [item => item.bagType === BagType.artifacts, item => dataHub.equipInfoList.getArtifactBagItemRedDot(item.id)],
  [item => item.bagType === BagType.gems, item => dataHub.gemInfoList.getRedDotByItemId(item.id)],
  [ofKind(is.isMerge), (item, template) => item.count >= template.single_use_amount],
  [ofKind(isNewcomerBox), (_, template) => isGateReached(template)],
  [ofKind(is.isJingling), canActivateElf],
  [ofKind(is.isChenghaoJiHuo), (_, template) => dataHub.chenghaoInfo.canActive(Number(template.property))],
  [ofKind(is.isCollection), canRaiseTreasure],
  [ofKind(is.IsRechargeCard), item => item.count >= CARDS_FOR_DOT],
]

export function hasBagDot(item: ItemInfo): boolean {
  const rule = DOT_RULES.find(([applies]) => applies(item))
  return !!rule && !!item.template && rule[1](item, item.template)
}
