import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { PIRATES } from '#features/expeditions/sail/piratePower'
import type { SailCheckStarTemplateInfo } from '#features/expeditions/sail/sailCheckStarTemplateList'
import type { SailCopyTemplateInfo } from '#features/expeditions/sail/sailCopyTemplateList'
import type { SailPirateTemplateInfo } from '#features/expeditions/sail/sailPirateTemplateList'
import { awards } from '../awards'
import { squad } from '../battle/squads'
import { formulaBase, teamPower } from '../battle/stages'

/** After this copy, the rows are repeated from the middle on. */
export const SAIL_ROWS = 20
/** The gate whose usual team has the power of a pirate. */
const pirateGate = (copy: number, before: number) => 53 + copy * 12 + before * 1.2
/** Power of the first pirate beyond the rows, see `Sail_Params`. */
export const SAIL_BEYOND = formulaBase(pirateGate(SAIL_ROWS + 1, 0))

// Conditions that earn stars

const [WIN, CAREER, NO_CAREER, TIME, ALIVE] = [1, 2, 3, 4, 5]
const CAREERS = ['坦克', '战士', '法师', '辅助', '射手', '刺客']
const condition = (id: number, check_type: number, name: string, ...check_condition: number[]): StoredRow<typeof SailCheckStarTemplateInfo> => ({
  id, name, check_type, check_condition: check_condition.join(),
})
export const starConditions = [
  condition(1, WIN, '取得战斗胜利'),
  ...CAREERS.map((name, i) => condition(11 + i, CAREER, `至少${i % 2 ? 2 : 1}名${name}上阵`, i + 1, i % 2 ? 2 : 1)),
  ...CAREERS.map((name, i) => condition(21 + i, NO_CAREER, `没有${name}上阵`, i + 1)),
  ...[30, 45, 60].map((seconds, i) => condition(31 + i, TIME, `在${seconds}秒内获胜`, seconds)),
  ...[3, 4, 5].map((heroes, i) => condition(41 + i, ALIVE, `至少${heroes}名英雄存活`, heroes)),
]
const task = (copy: number, pirate: number): number => {
  const turn = copy + pirate
  return [11 + (turn % 6), 43 - (turn % 3), 21 + (turn % 6), 33 - (turn % 3)][turn % 4]
}

// The route through the sea, from the bottom of the map to the top.

const HEIGHT = 3600
const LEG = 300
const MIDDLE = 440
/** Offsets from the middle of a ship's picture to its position in the table, for the player's ship and for pirates. */
const [OWN, PIRATE] = [[30, 150], [-10, -10]]
/** Position of the ship's picture, also between two pirates. Each copy has another curve. */
const course = (copy: number, place: number): [x: number, y: number] => [
  Math.round(MIDDLE + 110 * Math.sin(place * (1.3 + (copy % 4) * 0.35)) * (copy % 2 ? 1 : -1)),
  HEIGHT - OWN[1] - place * LEG,
]
const points = (positions: number[][], [dx, dy]: number[]) => positions.map(([x, y]) => `${x + dx},${y + dy}`).join('|')
const route = (copy: number) =>
  Array.from({ length: PIRATES + 1 }, (_, place) => points((place ? [0.8, 0.6, 0.4, 0.2, 0] : [0]).map(left => course(copy, place - left)), OWN)).join(';')

export const sailCopies: StoredRow<typeof SailCopyTemplateInfo>[] = Array.from({ length: SAIL_ROWS }, (_, i) => ({
  id: i + 1, pass_pirate_num: PIRATES, need_pass_sail_dup: i, total_star: PIRATES * 3, path: route(i + 1), map: `sea${(i % 3) + 1}`, image: `copy${(i % 5) + 1}`,
  star_award_list: [10, 20, 30].map((stars, box) => `${stars},${awards([I.MONEY_ITEMID_GOLD, 30 + box * 20], [I.MONEY_ITEMID_COOPER, (i + 1) * (box + 1) * 5000]).replaceAll('|', ',')}`).join('|'),
}))

export const pirates: StoredRow<typeof SailPirateTemplateInfo>[] = sailCopies.flatMap(({ id: copy }) =>
  Array.from({ length: PIRATES }, (_, i) => {
    const place = i + 1
    const [x, y] = course(copy, place)
    const away = x > MIDDLE - 30 ? -1 : 1
    const places = [[x + away * 230, y - 70], [x + away * 170, y - 10], [x + away * 200, y]]
    return {
      id: copy * 100 + place, sail_dup_id: copy, pirate_index: place, pos_list: points(places, PIRATE),
      monster_list: squad(teamPower(pirateGate(copy, i)), 4).join('|'), check_star_list: [1, task(copy, place), task(copy + 2, place + 1)].join('|'),
    }
  }),
)
