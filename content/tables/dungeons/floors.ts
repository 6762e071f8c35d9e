import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { REALM_BASE } from '#features/dungeons/secretRealm/realmRules'
import type { ShiKongMingJingTemplateInfo } from '#features/dungeons/secretRealm/shiKongMingJingTemplateList'
import type { AdvancePrisonTemplateInfo } from '#features/dungeons/tower/advancePrisonTemplateList'
import { FLOORS_A_BASE } from '#features/dungeons/tower/towerRules'
import { HEROES } from '../../figures/cast'
import { awards } from '../awards'
import { leaderOf, squad } from '../battle/squads'
import { formulaBase, LEAN_TEAM, teamPower } from '../battle/stages'
import { say } from '../texts'

// The tower and the secret realm.

const TOWER_FLOORS = 400
/** The gate whose usual team has the power of a floor. */
const towerGate = (floor: number) => 28 + floor
/** The share of that power which a floor asks for. It rises over the first floors. */
const towerShare = (floor: number) => Math.min(LEAN_TEAM + (floor - 1) * 0.05, 1)
const realmGate = (floor: number) => 48 + floor * 3
/** Power of the floors beyond the table. It continues from the last row, see `advanceFight_Params`. */
export const TOWER_BEYOND = [formulaBase(towerGate(TOWER_FLOORS)), 66, TOWER_FLOORS, 200]
/** Number of monster groups that alternate from floor to floor. */
const GUARD_KINDS = 3
const MAPS = [1006, 1001, 1004, 1002]

const HINTS = [
  '前排坚守，后排输出，阵容均衡更稳妥。',
  '敌方回复能力很强，需要足够的爆发伤害。',
  '敌人成群结队，范围技能效果最好。',
  '首领攻势凶猛，集中火力才能速战速决。',
]
const strongest = HEROES.filter(({ quality }) => quality > 4).map(({ role }) => role)
/** Five heroes; the first one is the core. */
const lineUp = (turn: number) => Array.from({ length: 5 }, (_, i) => [strongest[(turn * 3 + i * 4) % strongest.length], i ? 0 : 1])

export const towerFloors: StoredRow<typeof AdvancePrisonTemplateInfo>[] = Array.from({ length: TOWER_FLOORS }, (_, before) => {
  const id = before + 1
  const showFight = Math.round(teamPower(towerGate(id)) * towerShare(id))
  const team = squad(showFight, before % GUARD_KINDS)
  const turn = Math.floor(before / FLOORS_A_BASE)
  return {
    id, base: turn + 1, floor: (before % FLOORS_A_BASE) + 1, showFight, showRole: leaderOf(team), feLimit: 0, monsterList: team.join(), mapId: MAPS[turn % MAPS.length],
    record: `${lineUp(turn).map(hero => hero.join()).join(';')}|${say(HINTS[turn % HINTS.length])}|9000`,
  }
})

export const REALM_FLOORS = 100
export const REALM_BEYOND = [formulaBase(realmGate(REALM_FLOORS)), 195, REALM_FLOORS, 246]

/** Every fifth floor has a boss and extra awards. */
export const realmFloors: StoredRow<typeof ShiKongMingJingTemplateInfo>[] = Array.from({ length: REALM_FLOORS }, (_, before) => {
  const id = before + 1
  const base = Math.ceil(id / REALM_BASE)
  const showFight = Math.round(teamPower(realmGate(id)))
  return {
    id, base, floor: (before % REALM_BASE) + 1, monsterList: squad(showFight, 1).join(), mapId: MAPS[base % MAPS.length], showFight, roleId: 0, imgIndex: 0,
    extraAwards: id % REALM_BASE ? '' : awards([I.MONEY_ITEMID_TEMTEMPLES, 50 + base * 10], [I.MONEY_ITEMID_GOLD, 20 + base]),
  }
})
