import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { PlaceInfo } from './mountItemInfo'
import { freePieces } from './wardrobeRules'

/** A request can name no more bag entries. */
const MOST_ENTRIES = 255
const UNTOUCHED: PlaceInfo = { level: 0, exp: 0, isMax: false }

/** Level and experience of the place in which a piece is worn. */
export function placeOf(piece: ItemInfo): PlaceInfo {
  const { type, place } = piece.wardrobeTemp!
  return dataHub.mountInfo.getItemInfo(type).getPlaceInfo(place) ?? UNTOUCHED
}

/** The unworn pieces, the worst first. */
export const materialsOf = (type: number): ItemInfo[] => freePieces(type).sort((a, b) => a.getQuality() - b.getQuality())

/** How much more experience can be chosen for the place of a piece. */
function roomFor(piece: ItemInfo): number {
  const cap = configHub.conditionTemplateList.getMountMaxExpByType(piece.wardrobeTemp!.type) ?? 0
  return cap - placeOf(piece).exp - dataHub.mountInfo.selectAllExp
}

/** Why no more of a material can be chosen for a piece; null if it can. */
export function refusalOf(material: ItemInfo, piece: ItemInfo): string | null {
  if (material.getQuality() > piece.getQuality()) return '该装备似乎更强，请先尝试穿戴'
  if (placeOf(piece).isMax) return '装备强化达到上限，不可选择更多'
  if (roomFor(piece) <= 0) return '装备强化即将达到上限，不可选择更多'
  const { selectUpItemCountMap: chosen } = dataHub.mountInfo
  return chosen.size >= MOST_ENTRIES && !chosen.has(material.id) ? '已选中所有可选中的材料装备' : null
}

export const unchosenCount = (material: ItemInfo): number =>
  material.getCount() - dataHub.mountInfo.getSelectUpItemCountMap(material.id)

/** Adds pieces of a material to the selection; a negative count removes them. */
export function choose(material: ItemInfo, count: number): void {
  const { mountInfo } = dataHub
  mountInfo.selectAllExp += count * material.wardrobeTemp!.exp
  mountInfo.setSelectUpItemCountMap(material.id, mountInfo.getSelectUpItemCountMap(material.id) + count)
}

/** Chooses materials in their order, the worst first, up to the experience limit. Returns false if nothing could be added. */
export function chooseAll(materials: readonly ItemInfo[], piece: ItemInfo): boolean {
  let hasChosen = false
  for (const material of materials) {
    if (refusalOf(material, piece) || unchosenCount(material) <= 0) continue
    choose(material, Math.min(unchosenCount(material), Math.ceil(roomFor(piece) / material.wardrobeTemp!.exp)))
    hasChosen = true
  }
  return hasChosen
}
