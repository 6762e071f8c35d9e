import type { MonsterTemplateInfo } from '#config/gates/monsterTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { MONSTERS } from '../../figures/monsters.table'
import { bosses, monsterProperties, rankAtGate, teamPower } from './stages'

// Monster teams of the modes. Teams of equal power and kind are shared.

const FIRST = 2_000_001
const MINION = { share: 15, split: [30, 20, 50] }
const LEADER = { share: 40, split: [26, 24, 50] }
/** Ratio of power between one level and the next. */
const STEP = 1.04

const minions = MONSTERS.filter(({ boss }) => !boss).map(({ role }) => role)
const ids = new Map<string, number>()
const rows: StoredRow<typeof MonsterTemplateInfo>[] = []

function gateOfPower(power: number): number {
  let gate = 1
  while (teamPower(gate) < power) gate++
  return gate
}

function fighter(roleId: number, level: number, kind: typeof MINION): number {
  const key = `${roleId},${level},${kind.share}`
  let id = ids.get(key)
  if (id === undefined) {
    id = FIRST + rows.length
    ids.set(key, id)
    const power = STEP ** level
    rows.push({ id, roleId, propertys: monsterProperties(power, kind), ...rankAtGate(gateOfPower(power)), dialogId: 0 })
  }
  return id
}

/** Five monsters with approximately this power together. The boss is at place four. */
export function squad(power: number, theme = 0): number[] {
  const level = Math.round(Math.log(power) / Math.log(STEP))
  const cast = Math.floor(level / 6) + theme * 5
  return [0, 1, 2, 3, 4].map(place =>
    place === 3 ? fighter(bosses[cast % bosses.length], level, LEADER) : fighter(minions[(cast * 2 + place) % minions.length], level, MINION),
  )
}

/** The role of the boss of a squad. */
export const leaderOf = (team: readonly number[]): number => rows[team[3] - FIRST].roleId

export const squadMonsters = (): readonly (typeof rows)[number][] => rows
