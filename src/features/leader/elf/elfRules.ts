import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { SOUL_STONE_PLACES } from './elfEquipTemplateList'
import type { ElfItemInfo } from './elfItemInfo'
import type { ElfTemplateInfo } from './elfTemplateList'

export const MAX_ELVES_IN_ORDER = 5

export const recordOf = (elf: ElfTemplateInfo): ElfItemInfo => dataHub.elfInfo.getItemInfo(elf.id)
const piecesOf = (elf: ElfTemplateInfo) => dataHub.itemInfoList.getItemCount(elf.oneItemId)

/** The number of pieces needed for a star; star 1 is the activation. */
export const piecesFor = (elf: ElfTemplateInfo, star: number): number | undefined =>
  configHub.elfStarTemplateList.getTempInfo(elf.quality, star)?.needPiece

/** Whether the player holds the pieces for a star. */
export const hasPiecesFor = (elf: ElfTemplateInfo, star: number): boolean =>
  piecesOf(elf) >= (piecesFor(elf, star) ?? Number.POSITIVE_INFINITY)

/** The active elves, in the order of their records. */
export const ownedElves = (): ElfTemplateInfo[] => dataHub.elfInfo.activeElves().map(record => record.template!)

/** Elves that can gain a star first, then sorted by quality, position in `order` and id. */
export function sortedElves(order: readonly number[] = []): ElfTemplateInfo[] {
  const canRise = (elf: ElfTemplateInfo) => Number(dataHub.elfInfo.getStarRedById(elf.id))
  const position = (elf: ElfTemplateInfo) => (order.includes(elf.id) ? order.indexOf(elf.id) : order.length)
  return ownedElves().sort((a, b) => canRise(b) - canRise(a) || b.quality - a.quality || position(a) - position(b) || a.id - b.id)
}

/** The elves that can be activated now, then the active ones. */
export function listedElves(order: readonly number[]): ElfTemplateInfo[] {
  const candidates = configHub.elfTemplateList
    .getList()
    .filter(elf => !dataHub.elfInfo.getDataMapItemInfoById(elf.id)?.getActive() && hasPiecesFor(elf, 1))
    .sort((a, b) => b.quality - a.quality || a.id - b.id)
  return [...candidates, ...sortedElves(order)]
}

interface NextStep {
  isStar: boolean
  itemId: number
  need: number
}

/** What the list suggests for an active elf: a star if the player has as many pieces as its activation cost, else a level. */
export function nextStepOf(elf: ElfTemplateInfo): NextStep {
  const record = recordOf(elf)
  if (hasPiecesFor(elf, 1) && !record.isMaxStar())
    return { isStar: true, itemId: elf.oneItemId, need: piecesFor(elf, record.star + 1) ?? 0 }
  const levels = configHub.elfLevelTemplateList
  const row = levels.getTemp(record.level + 1) ?? levels.getTemp(record.level)
  return { isStar: false, itemId: ItemId.ELF_LEVEL_ITEM_ID, need: row?.needNum ?? 0 }
}

/** The tabs in which an elf has a red dot, in the order of the tab bar. */
export function tabsWithDot(elfId: number): number[] {
  const { elfInfo } = dataHub
  const dots = [
    [PanelId.elfLevelTabView, elfInfo.getLevelRedById(elfId)],
    [PanelId.elfUpdateStarTabView, elfInfo.getStarRedById(elfId)],
    [PanelId.elfSoulStoneTabView, elfInfo.getElfRedDot(elfId)],
  ] as const
  return dots.filter(([, isOn]) => isOn).map(([tab]) => tab)
}

export const levelProperties = (level: number): PropertyItem[] => configHub.elfLevelTemplateList.getTemp(level)?.propList ?? []

export const starProperties = (elf: ElfTemplateInfo, star: number): PropertyItem[] =>
  configHub.elfStarTemplateList.getTempInfo(elf.quality, star)?.propList ?? []

export const soulStoneProperties = (record: ElfItemInfo): PropertyItem[] =>
  configHub.elfEquipTemplateList.getPropbyArray(
    SOUL_STONE_PLACES.flatMap(place => record.getEquipInfoMapByPlace(place)?.tempId ?? []),
  )

/** All properties of these elves, not summed. */
export const allProperties = (elves: readonly ElfTemplateInfo[]): PropertyItem[] =>
  elves.flatMap(elf => {
    const record = recordOf(elf)
    return [...levelProperties(record.level), ...starProperties(elf, record.star), ...soulStoneProperties(record)]
  })

/** The unworn stones for a place, the highest level first. */
export const stonesToChoose = (place: number): ItemInfo[] =>
  dataHub.elfInfo
    .freeStones()
    .filter(stone => stone.place === place)
    .sort((a, b) => b.level - a.level)

/** Whether the set of elves has changed; their order is ignored. */
export const hasOtherElves = (before: readonly number[], now: readonly number[]): boolean =>
  before.length !== now.length || now.some(id => !before.includes(id))
