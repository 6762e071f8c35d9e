import { sumsOf } from '#config/properties/propertyItem'
import { configHub } from '#hubs'
import type { WardrobeEquipTemplateInfo } from './wardrobeEquipTemplateList'
import { wearers } from './wearers.table'

// What the growth of leader, mount and wing costs and gives: one count for the screens and the server.

/** The experience that the levels of a place cost: `base` for the first level, and `step` more for each further one. */
function curveOf(type: number): { base: number; step: number; maxLevel: number } {
  const [, base, step, maxLevel] = configHub.conditionTemplateList.getMountUpExpData(type) ?? [type, 0, 0, 0]
  return { base, step, maxLevel }
}

export const isTopLevel = (type: number, level: number): boolean => level >= curveOf(type).maxLevel

/** The total experience needed for a level of a place. */
export function expOfLevel(type: number, level: number): number {
  const { base, step } = curveOf(type)
  return base * level + (step * level * (level - 1)) / 2
}

/** The level for a total experience, and the progress to the next one. After the last level, `gathered` exceeds `cost`. */
export function levelAt(type: number, exp: number): { level: number; gathered: number; cost: number } {
  const { base, step, maxLevel } = curveOf(type)
  let gathered = exp
  for (let level = 0; ; level++) {
    const cost = base + step * level
    if (gathered < cost) return { level, gathered, cost }
    if (level + 1 >= maxLevel) return { level: maxLevel, gathered, cost }
    gathered -= cost
  }
}

/** The quality of the suit that worn pieces make: that of the lowest if all places are filled, else 0. */
export const suitQuality = (type: number, qualities: readonly number[]): number =>
  qualities.length < wearers[type].places ? 0 : Math.min(...qualities)

export interface WornPiece {
  row: WardrobeEquipTemplateInfo
  placeLevel: number
  stars?: number
}

export const pieceProperty = ({ row, placeLevel, stars }: WornPiece) => ({
  id: row.propType,
  proValue: row.getPropValueByLevel(placeLevel, stars),
})

/** The properties that worn pieces, their suit, stars and pills of one type give, summed up. `pills` counts the used ones by kind. */
export function growthSums(
  type: number,
  worn: readonly WornPiece[],
  star: number,
  pills: (kind: number) => number,
): Map<number, number> {
  const { wardrobeDyTemplateList, wardrobeStarTemplateList, wardrobeSuitTemplateList } = configHub
  const quality = suitQuality(
    type,
    worn.map(({ row }) => row.quality),
  )
  const sums = sumsOf(worn.map(pieceProperty))
  sumsOf(wardrobeSuitTemplateList.getTemp(type, quality)?.propList ?? [], sums)
  sumsOf(wardrobeStarTemplateList.getTempInfoByTypeStar(type, star)?.propList ?? [], sums)
  for (const { dyType, fixPropList, ratePropItemInfoList } of wardrobeDyTemplateList.getListByType(type))
    sumsOf([...fixPropList, ...ratePropItemInfoList], sums, pills(dyType))
  return sums
}
