/*
 * Checks how entries become the fields of a fighter's properties, how they are taken back, and how
 * current HP follows the total. Each case gets a fighter in a battle of its own, changes it
 * through its property data and compares the fields. The expected numbers build on a default
 * fighter with 1000 attack and no defence, and on rates in ten-thousandths.
 */
import { expect, test } from 'vitest'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { PropertyType } from '#config/properties/propertyType'
import { joined, property } from '#testing/battleCodes'
import { type TestFighter, testBattle } from '#testing/testBattle'
import { LifeState } from './stateInfo'

/** Entries that a fighter only keeps. */
const { skill_effect_hurt_max_hp: HURT, skill_effect_follow_property: FOLLOW } = S

function fighterWith(base: TestFighter = {}) {
  const fighter = testBattle().add(base)
  return { fighter, data: fighter.getPropertys() }
}

// The first row gives 1000 * 1.2 + 100 = 1300, whichever entry comes first, since totals are
// summed anew. In the row for base HP, 10% of 3333 is added unrounded: 1000 + 333.3.
test.each<[string, TestFighter, number[][], object]>([
  [
    'rates scale only the base',
    {},
    [
      [P.attackRate, 2000],
      [P.attack, 100],
    ],
    { attack: 1300, baseAttack: 1000 },
  ],
  [
    'a rate without a base',
    {},
    [
      [P.defenceRate, 2000],
      [P.defence, 100],
    ],
    { defence: 100 },
  ],
  ['percent properties are fractions', { critical: 1000 }, [[P.critical, 500]], { critical: 0.15 }],
  ['attack is at least 0', {}, [[P.attack, -1500]], { attack: 0 }],
  ['rapid is at most 300', { rapid: 450 }, [], { rapid: 300, rapidPercent: 1 / 3 }],
  ['rapid is at least -100', {}, [[P.rapid, -140]], { rapid: -100 }],
  ['attack from base HP', { hp: 3333 }, [[S.skill_effect_add_attack_by_hp, 1000]], { attack: 1333.3 }],
  [
    'remembered entries',
    {},
    [
      [S.skill_effect_relive_property, 5000],
      [S.skill_effect_sub_anger_by_skill_times, 2],
    ],
    { isPhoenixRelive: [S.skill_effect_relive_property, 5000], reduceAngerAddTimes: 2 },
  ],
])('%s', (_name, base, entries, fields) => {
  const { data } = fighterWith(base)
  data.processBuffOrSkillData(entries)
  expect(data).toMatchObject(fields)
})

// Limits apply to the field, not to the raw total: 450 - 200 gives 250, where counting from the
// capped 300 would give 100. The setter skips the limit, so 450 yields 1 / (1 + 3) = 0.25, and the
// next change of any property restores 250.
test('a held value comes back exactly; a direct setter is not held and lasts until the next change', () => {
  const { data } = fighterWith({ rapid: 450 })
  data.processBuffOrSkillData([[P.rapid, -200]])
  expect(data.rapid).toBe(250)
  data.updateRapid(450)
  expect(data.rapidPercent).toBe(0.25)
  data.processBuffOrSkillData([[P.attack, 1]])
  expect(data.rapid).toBe(250)
})

// The middle row is 2 * 1.5 = 3. The others would be 0.02 and 5, and stop at the limits 0.1 and 4.
test.each([
  [-9900, 0.1],
  [5000, 3],
  [15000, 4],
])('a speed rate of %s walks at %s', (speedRate, speed) => {
  expect(fighterWith({ speedRate }).fighter.speed).toBe(speed)
})

test('taking back: one of two equal entries, gains down to 0, and a value never added counts as added', () => {
  const { data } = fighterWith()
  data.addBuffEntries([
    [HURT, 1],
    [HURT, 2],
    [HURT, 1],
    [FOLLOW, 5],
    [P.attack, 500],
  ])
  expect(data.gainAttack).toBe(500)
  // `[HURT, 9]` was never added, so it removes nothing. Defence has no change yet, so its 50 is
  // added.
  data.takeBackBuffEntries([
    [HURT, 1],
    [HURT, 9],
    [FOLLOW, 5],
    [P.attack, 800],
    [P.defence, 50],
  ])
  // The later of the two equal entries goes, which leaves the order 1, 2. A code without entries
  // gives null, not an empty list.
  expect([data.getSpecialData(HURT), data.getSpecialData(FOLLOW)]).toEqual([
    [
      [HURT, 1],
      [HURT, 2],
    ],
    null,
  ])
  // Attack is 1000 + 500 - 800 = 700, while the gain stops at 0 instead of falling to -300.
  expect(data).toMatchObject({ attack: 700, gainAttack: 0, defence: 50, followProperty: null })
})

test('changes for a hit end with it, those for a skill use with that', () => {
  const { data } = fighterWith()
  data.processBuffOrSkillData([[HURT, 1]])
  data.setRealTimeProperty([P.attackRate, 1000])
  data.addForHit([P.attack, 5])
  data.setRealTimeProperty([HURT, 2])
  // Noted properties do not count until `updateRealTimeList`, which then gives 1000 * 1.1 + 5 =
  // 1105.
  expect(data.attack).toBe(1000)
  data.updateRealTimeList()
  expect(data.attack).toBeCloseTo(1105)
  // Special data needs no such update, but shows only when momentary entries are asked for, and
  // then comes first.
  expect([data.getSpecialData(HURT), data.getSpecialData(HURT, true)]).toEqual([
    [[HURT, 1]],
    [
      [HURT, 2],
      [HURT, 1],
    ],
  ])
  data.clearRealNormalList()
  expect(data.attack).toBeCloseTo(1100)
  data.clearRealTimeProperty()
  expect([data.attack, data.getSpecialData(HURT, true)]).toEqual([1000, [[HURT, 1]]])
})

// Current HP moves by the same amount as the total. In the second row 1100 becomes 900, though
// 1000 would still fit under the new total.
test.each([
  ['rises with the total', 1000, 700, 200, 900],
  ['falls with the total', 1200, 1100, -200, 900],
  ['stays at least 1', 4500, 2000, -2500, 1],
])('current HP %s', (_name, hp, current, change, after) => {
  const { fighter, data } = fighterWith({ hp })
  fighter.setCurHp(current)
  data.processBuffOrSkillData([[P.hp, change]])
  expect([fighter.getCurrentHp(), fighter.getTotalHp()]).toEqual([after, hp + change])
})

// Taking the bonus back drops 100 HP to the minimum of 1. Renewed at the same moment, it restores
// 100; after a step it adds its 500 to the 1 that is left.
test('an HP bonus that is renewed heals nobody, one that comes back later does', () => {
  const { fighter, data } = fighterWith({ hp: 1000 })
  const bonus = [[P.hp, 500]]
  data.processBuffOrSkillData(bonus)
  fighter.setCurHp(100)
  data.takeBackEntries(bonus)
  data.processBuffOrSkillData(bonus)
  expect(fighter.getCurrentHp()).toBe(100)
  data.takeBackEntries(bonus)
  fighter.sceneInfo.step(33)
  data.processBuffOrSkillData(bonus)
  expect(fighter.getCurrentHp()).toBe(501)
})

// Even a change of attack makes HP follow the total again, so it could disturb a locked value.
test('a change of properties does not heal a fighter whose HP is locked', () => {
  const { fighter, data } = fighterWith()
  fighter.setLockHp(500)
  fighter.setCurHp(100)
  data.processBuffOrSkillData([[P.attack, 1]])
  expect(fighter.getCurrentHp()).toBe(100)
})

test('a dead fighter takes nothing', () => {
  const { fighter, data } = fighterWith()
  fighter.setDeadState(LifeState.dead)
  data.processBuffOrSkillData([[P.attack, 1]])
  expect(data.attack).toBe(1000)
})

test('a new base list keeps the lasting changes out of the base values', () => {
  const { data } = fighterWith()
  data.processBuffOrSkillData([[P.attack, 100]])
  // The new list replaces the whole base, so HP has to be named again. Attack becomes 2000 + 100,
  // while `baseAttack` comes from the list alone.
  data.setData(PropertyType.parsePropertyStr(joined(property('attack', 2000), property('hp', 1000))))
  expect(data).toMatchObject({ attack: 2100, baseAttack: 2000 })
})
