import { PanelId } from '#config/panels/panelId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { type ElfEquipTemplateInfo, soulStoneLine } from '#features/leader/elf/elfEquipTemplateList'
import type { ElfLevelTemplateInfo } from '#features/leader/elf/elfLevelTemplateList'
import type { ElfStarTemplateInfo } from '#features/leader/elf/elfStarTemplateList'
import type { ElfTemplateInfo } from '#features/leader/elf/elfTemplateList'
import { ELVES } from '../../figures/cast'
import { ROLE_ICONS } from '../../figures/paths'
import type { ItemPicture } from '../../sheets/items.table'
import { ELF_SKILLS } from '../battle/kits'
import { Bag, type ItemRow, item, plain, usedAt } from '../items/item'
import { inWords } from '../numerals'

const QUALITIES = [3, 3, 4, 4, 4, 5, 5, 6]
/** Elves are saved by number, as their figures are counted. */
const numberOf = (figure: number) => figure % 100
const pieceOf = (figure: number) => 1139000 + numberOf(figure)

export const elves: StoredRow<typeof ElfTemplateInfo>[] = ELVES.map(({ figure, name }, i) => ({
  id: numberOf(figure), name, quality: QUALITIES[i], skillId: ELF_SKILLS[i] * 100 + 1, oneItemId: pieceOf(figure), figureId: figure,
}))

const give = (attack: number) => `${P.attack},${Math.round(attack)}|${P.defence},${Math.round(attack / 5)}|${P.hp},${Math.round(attack * 10)}`

export const elfLevels: StoredRow<typeof ElfLevelTemplateInfo>[] = Array.from({ length: 100 }, (_, below) => ({
  id: below + 1, propList: give(12 * (below + 1) ** 1.15), needNum: below && 4 + 3 * below,
}))

/** The first star is the activation. All cost the same: the dot of an elf lights for the price of its activation. */
export const elfStars: StoredRow<typeof ElfStarTemplateInfo>[] = [3, 4, 5, 6].flatMap(quality =>
  Array.from({ length: 10 }, (_, below) => {
    const star = below + 1
    const rates = quality > 4 ? `|${P.attackRate},${star * 10 * (quality - 4)}` : ''
    return { quality, star, propList: give(40 * (quality - 2) * star) + rates, needPiece: 10 * (quality - 2) }
  }),
)

// Soul stones: one line for each place.

const LINES: [name: string, pic: ItemPicture, property: number, value: number][] = [
  ['炎魂石', 'soulFire', P.attack, 50],
  ['地魂石', 'soulEarth', P.defence, 10],
  ['风魂石', 'soulWind', P.hp, 500],
  ['光魂石', 'soulLight', P.attackRate, 30],
]
const STONE_LEVELS = 10
const stoneId = (place: number, level: number) => 1_480_000 + place * 100 + level

const stones = LINES.flatMap(([name, pic, property, value], i) =>
  Array.from({ length: STONE_LEVELS }, (_, below) => ({ place: i + 1, level: below + 1, name: `${below + 1}级${name}`, pic, property, value })),
)
/** One soul stone of a level for each place. */
export const stoneSet = (level: number): number[] => LINES.map((_, i) => stoneId(i + 1, level))

export const soulStones: StoredRow<typeof ElfEquipTemplateInfo>[] = stones.map(({ place, level, property, value }) => ({
  itemId: stoneId(place, level), lastItemId: level > 1 ? stoneId(place, level - 1) : 0, place, level,
  propList: `${property},${Math.round(value * 1.55 ** (level - 1))}`,
}))

export const elfItems: ItemRow[] = [
  ...ELVES.map(({ figure, name }, i) =>
    plain(pieceOf(figure), 39, `${name}碎片`, ROLE_ICONS, String(figure), QUALITIES[i], `集齐后可召唤精灵${name}，也可用于升星。`, { bag_type: Bag.elves, ...usedAt(PanelId.elfMainPanel) }),
  ),
  ...stones.map(({ place, level, name, pic }) =>
    item(stoneId(place, level), 80 + place, name, pic, Math.min(8, Math.ceil(level * 0.8)), `镶嵌在精灵身上的魂石，${inWords(soulStoneLine.count)}颗相同的魂石可以合成更高一级。`, { bag_type: Bag.elves }),
  ),
]
