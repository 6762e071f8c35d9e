import type { GateTemplateInfo } from '#config/gates/gateTemplateList'
import type { MonsterTemplateInfo } from '#config/gates/monsterTemplateList'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { MONSTERS } from '../../figures/monsters.table'
import { levelAtGate, stageOfLevel } from '../growth/levels'
import { say } from '../texts'

/** The last gate with a row of its own. */
export const LAST_GATE = 200
/** Later gates repeat the rows from this one on, with stronger monsters. */
export const REPEATED_FROM = LAST_GATE - 49
/** The end of the main line. A completely upgraded team can reach it, and fights on, but nothing new comes. */
export const FINAL_GATE = 800

/** Coefficients of the power of a gate: see `teamPower`. */
export const POWER = { divisor: 10_000, addend: 278, falling: 0, linear: 6000 }

/** The power that a team usually has when it reaches a gate. */
export const teamPower = (gate: number): number => gate ** (gate / POWER.divisor + POWER.addend / 100) + 100 + gate * 60

/** With this share of the usual power a team still gets to gate 35. The lessons lead it into the first fights of the modes. */
export const LEAN_TEAM = 0.55

/** The same in ten-thousands, for the formulas of the modes beyond their tables. */
export const formulaBase = (gate: number): number => Math.ceil(teamPower(gate) / 10_000)

/** Stars and stage that are shown for the monsters of a gate. */
export const rankAtGate = (gate: number) => ({ star: Math.floor(gate / 20), stage: stageOfLevel(levelAtGate(gate)) })

/**
 * The share of a gate's power that a monster and a boss get, in percent, divided into attack, defence and hp. Tested with
 * fights: a team with the full power nearly always wins, and one with 60 % loses against the bosses.
 */
export const MONSTER = { share: 17, split: [28, 17, 55] }
export const BOSS = { share: 70, split: [20, 12, 68] }
/** A boss in place of two monsters. */
const CAPTAIN = { share: 2 * MONSTER.share, split: BOSS.split }

/** The properties of a monster with a share of `power`. */
export function monsterProperties(power: number, { share, split }: typeof MONSTER): string {
  const part = (percent: number, score: number) => Math.max(1, Math.floor((power * share * percent) / 10000 / score))
  return `${P.attack},${part(split[0], 1)}|${P.defence},${part(split[1], 5)}|${P.hp},${part(split[2], 0.1)}`
}

export const bosses: readonly number[] = MONSTERS.filter(({ boss }) => boss).map(({ role }) => role)

/** For each chapter of ten gates: map, boss with his words, and monsters. */
const CHAPTERS: readonly [map: number, boss: number, says: string, ...monsters: number[]][] = [
  [1001, 1005, '谁踩了我的草地？',     1001, 1004, 1006],
  [1005, 1025, '树林不欢迎拿剑的人。', 1001, 1014, 1028],
  [1002, 1019, '在我的王座前跪下！',   1016, 1017, 1006],
  [1006, 1011, '……谁把我吵醒了？',     1016, 1018, 1026],
  [1003, 1012, '熔岩就是我的血。',     1003, 1027, 1029],
  [1003, 1022, '让雷电来欢迎你们。',   1007, 1020, 1010],
  [1004, 1009, '狼群，开饭了！',       1002, 1008, 1026],
  [1004, 1013, '冷吗？这才刚开始。',   1002, 1008, 1023],
  [1016, 1030, '值钱的全都留下！',     1028, 1015, 1010],
  [1004, 1024, '让冬天再长一些吧。',   1018, 1021, 1007],
]

const places = ['105,70', '105,540', '195,310', '275,20', '285,580']
const bossPlace = '170,330'
const besideBoss = places.filter(place => place !== '195,310')
const DELAY = 250

/** The first gates are easier: the leader's taps are enough, and a team without upgrades reaches the first draw. */
const firstGates = (gate: number) => Math.min(1, 0.2 + gate * 0.02)
/** The last gates of the first hour are also easier, since the team has not received many idle rewards yet. */
const endOfFirstHour = (gate: number) => Math.min(1, Math.max(1 - (gate - 85) * 0.009, 0.58, 1 - (LAST_GATE - gate) * 0.009))
const easing = (gate: number) => firstGates(gate) * endOfFirstHour(gate)

const monsters: StoredRow<typeof MonsterTemplateInfo>[] = []

function monster(gate: number, roleId: number, kind: typeof MONSTER, words = ''): number {
  const id = gate * 100 + (monsters.filter(other => Math.floor(other.id / 100) === gate).length + 1)
  monsters.push({ id, roleId, propertys: monsterProperties(teamPower(gate) * easing(gate), kind), ...rankAtGate(gate), dialogId: words ? say(words) : 0 })
  return id
}

const walkIn = (ids: readonly number[], at: readonly string[]) => ids.map((id, i) => `${id},${i * DELAY},${at[i]}`).join('|')

/** The client announces a boss in the last wave of these gates, and in all beyond the table, where the last ones repeat. */
const isAnnounced = (gate: number) => (gate > 10 && gate % 10 === 9) || gate >= REPEATED_FROM

/**
 * Two waves in each gate; every fifth gate also has a boss. In others where one is announced, he leads the second wave, or
 * comes alone: beyond the table each boss has his full power.
 */
export const gates: readonly StoredRow<typeof GateTemplateInfo>[] = Array.from({ length: LAST_GATE }, (_, before) => {
  const id = before + 1
  const [mapId, boss, words, ...kinds] = CHAPTERS[Math.floor(before / 10) % CHAPTERS.length]
  const crowd = (count: number, shift: number) =>
    Array.from({ length: count }, (_, i) => monster(id, kinds[(i + shift + id) % kinds.length], MONSTER))
  const waves = [walkIn(crowd(id < 4 ? 2 : 3, 0), places)]
  const second = id < 4 ? 3 : Math.min(5, 3 + (id % 3))
  if (id % 5 === 0 || !isAnnounced(id)) waves.push(walkIn(crowd(second, 1), places))
  else if (id >= REPEATED_FROM) waves.push(walkIn([monster(id, boss, BOSS)], [bossPlace]))
  else waves.push(walkIn([monster(id, boss, CAPTAIN), ...crowd(second - 2, 1)], [bossPlace, ...besideBoss]))
  if (id % 5 === 0) waves.push(walkIn([monster(id, boss, BOSS, id % 10 === 0 ? words : '')], [bossPlace]))
  return waves.map((monsterList, i) => ({ id, index: i + 1, monsterList, mapId }))
}).flat()

export const gateMonsters: readonly StoredRow<typeof MonsterTemplateInfo>[] = monsters
