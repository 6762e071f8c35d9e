import { beforeAll, expect, test } from 'vitest'
import type { RoleInfo } from '#battle/fighter/roleInfo'
import { configHub } from '#hubs'
import { publishTables } from '#server/tables'
import { sampleFile } from '#server/testing'
import { checkedFight, fightRandom, randomSetup } from './random'

beforeAll(async () => publishTables(await sampleFile()))

/** Enough for the rarest mechanisms to come up several times. */
const FIGHTS = 400

test('random fights are sound and repeat, and every code acts in them that can', () => {
  const { lines, hasPassed, unused } = fightRandom(FIGHTS, 1)
  expect({ hasPassed, unused }, lines.join('\n')).toEqual({ hasPassed: true, unused: [] })
  expect(lines.at(-1)).toBe('  effects: 194 (inert), 1045 (inert)')
})

test('one fight leaves most codes unused', () => {
  expect(fightRandom(1, 1).unused.find(([family]) => family === 'effects')![1].length).toBeGreaterThan(100)
})

test('a hundred seeds in a row bring every hero, monster and elf onto the field', () => {
  const teams = Array.from({ length: 100 }, (_, i) => randomSetup(777 + i).own)
  const roles = new Set(teams.map(team => team.members[0].templateId))
  const monsters = configHub.monsterTemplateList.getAll().map(({ id }) => configHub.monsterTemplateList.getInfo(id)!.roleId)
  expect([...configHub.roleTemplateList.getBagList(), ...monsters].filter(id => !roles.has(id))).toEqual([])
  expect(new Set(teams.flatMap(team => team.elves)).size).toBe(configHub.elfTemplateList.getList().length)
})

test.each<[string, (fighter: RoleInfo) => void]>([
  ['is no number', fighter => Object.assign(fighter, { getAnger: () => Number.NaN })],
  ['HP', fighter => Object.assign(fighter, { getTotalHp: () => 1 })],
  ['is alive at 0 HP', fighter => fighter.setCurHp(0)],
  ['have logged', () => console.log('trouble')],
  ['does not end', ({ sceneInfo }) => Object.assign(sceneInfo, { step() {} })],
  ['Two runs of one seed differ', ({ sceneInfo }) => sceneInfo.random()],
])('a fault is reported with the command that repeats it: %s', (words, spoil) => {
  // Only the first run of a seed is inspected, so only that one is spoilt.
  const { lines, hasPassed } = fightRandom(3, 40, (setup, inspect) => checkedFight(setup, inspect && spoil))
  expect(hasPassed).toBe(false)
  expect(lines).toEqual([expect.stringContaining(words), 'To repeat it: npm run fight -- --random 1 --seed 40'])
})
