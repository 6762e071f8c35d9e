import { ItemId as I } from '#config/items/itemId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { ResearchTemplateInfo } from '#features/expeditions/research/researchTemplateList'
import type { researchIcons } from '../../sheets/research.sheet'

/**
 * By row of the tree: the groups with their names and the value of a level, and which groups of the row above they require.
 * Levels are saved by row and place.
 */
const tree: [name: string, pic: keyof typeof researchIcons, property: number, value: number, waitsFor?: number[]][][] = [
  [['磨砺镰刃', 'blade', P.miningSickleUpper, 2]],
  [['识矿之眼', 'eye', P.miningOre, 300, [1]],       ['财富嗅觉', 'purse', P.miningGold, 500, [1]]],
  [['轻装上阵', 'boots', P.miningSickleSpeed, 200, [1]], ['矿脉图谱', 'map', P.miningOre, 500, [1, 2]], ['点石成金', 'alchemy', P.miningGold, 800, [2]]],
  [['宝石鉴赏', 'jewel', P.miningDiamond, 500, [2]]],
  [['驻地工坊', 'workshop', P.miningOnHook, 300, [1]], ['深层勘探', 'drill', P.miningOre, 1000, [1]],     ['备用工具', 'toolbox', P.miningSickleUpper, 5, [1]]],
]
const LEVELS = 10
/** Level that the required groups must have reached. */
const ASKED = 3
const groupOf = (row: number, column: number) => (row + 1) * 10 + column + 1
/** A single group is in the middle column, two groups are in the outer columns. */
const columnOf = (column: number, of: number) => (of === 1 ? 2 : of === 2 ? column * 2 + 1 : column + 1)

export const research: StoredRow<typeof ResearchTemplateInfo>[] = tree.flatMap((groups, row) =>
  groups.flatMap(([name, pic, propId, value, waitsFor = []], column) =>
    Array.from({ length: LEVELS + 1 }, (_, level) => ({
      id: groupOf(row, column), level, name, propList: '', propId, propValue: value * level,
      preIds: waitsFor.map(place => `${groupOf(row - 1, place - 1)},${ASKED}`).join('|'),
      upgradeItems: level ? `${I.RESEARCH_ITEM_ID},${(row + 1) * level * 40}` : '',
      place: `${row + 1},${columnOf(column, groups.length)}`,
      skillIconPath: `research/research,${pic}`,
    })),
  ),
)
