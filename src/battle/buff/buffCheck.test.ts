/*
 * Checks how the periodic buff pass behaves over time: when it runs, how buffs tick and expire,
 * and how stacks and levels step down. Each test builds a small battle from rows of buff data,
 * lands buffs at chosen times, then runs checks and reads the ids still held. An id such as 901 or
 * 301 serves as a probe, since it shows up among the held buffs only if an end effect ran.
 */
import { expect, test, vi } from 'vitest'
import { LifeState } from '#battle/fighter/stateInfo'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { effect, joined, property } from '#testing/battleCodes'
import { levelRows, testBuffs } from '#testing/testBuffs'

test('the check runs after more than 100 ms, not while stopped, and at once after a restart', () => {
  const { rules, run } = testBuffs([])
  const checks = vi.spyOn(rules, 'doCheck')
  const checksAfter = (time: number) => {
    run(time)
    return checks.mock.calls.length
  }
  // The waits add up to 100, 110, 100 and 110 ms, so exactly 100 is not yet enough and the count
  // starts over after a check.
  expect([100, 10, 100, 10].map(checksAfter)).toEqual([0, 1, 1, 2])
  rules.stop()
  expect(checksAfter(5000)).toBe(2)
  rules.start()
  expect(checksAfter(10)).toBe(3)
})

test('a buff ticks at its interval, and ends without a last tick', () => {
  const UNDYING = S.buff_effect_donot_to_die
  const { holder, land, held, checkAt } = testBuffs([
    {
      effectList: joined(property('attack', 500), effect('donot_to_die')),
      spanEffectList: effect('recover_anger_by_value', { anger: 1 }),
    },
  ])
  land()
  for (const time of [999, 1000, 1999, 2000]) checkAt(time)
  expect([holder.getAnger(), holder.getAttack(), holder.getPropertys().getSpecialData(UNDYING)]).toEqual([3, 1500, [[UNDYING]]])
  // The buff ends here, so anger stays at 3 while attack falls from 1500 back to 1000.
  checkAt(5000)
  expect([holder.getAnger(), holder.getAttack(), holder.getPropertys().getSpecialData(UNDYING), held()]).toEqual([
    3,
    1000,
    null,
    [],
  ])
})

test("a dead fighter's buffs neither tick nor end", () => {
  const { holder, land, held, checkAt } = testBuffs([{}])
  land()
  holder.setDeadState(LifeState.dead)
  checkAt(6000)
  expect(held()).toEqual([101])
})

/**
 * Lands three times, which leaves buff 103 with stacks that end at 5000, 8000 and 11000.
 */
function threeStacks(more = {}) {
  const battle = testBuffs([
    ...levelRows(1, 3, () => ({
      mergeType: 5,
      activeTimespan: 60000,
      effectList: effect('buff_end_add_buff', { buff: 901 }),
      ...more,
    })),
    { id: 901 },
    { id: 201, effectList: effect('buff_end_add_buff', { buff: 301 }), activeTotalTime: 0 },
    { id: 301, replaceBuffList: '1' },
  ])
  for (const time of [0, 3000, 6000]) {
    battle.at(time)
    battle.land()
  }
  return battle
}

test.each([
  [7000, 102, 12000, [8000, 11000]],
  [8000, 101, 13000, [11000]],
])('stacks that have ended at %i lower the buff to %i, in a check without a tick', (time, id, end, stackEnds) => {
  const { holder, held, checkAt } = threeStacks()
  // This first check takes the tick, so the level drops only in the second one at the same time.
  // The lowered buff then runs 5000 ms from that moment: 7000 gives 12000.
  checkAt(time)
  expect(held()).toEqual([103])
  checkAt(time)
  const [buff] = holder.buffInfo.getBuffList()
  expect([held(), buff.releaserId, buff.buffEndTime, buff.endTimeList]).toEqual([[id], 2, end, stackEnds])
})

test('the last stack goes without end effects', () => {
  const { held, checkAt } = threeStacks()
  for (const time of [8000, 8000, 11000, 11000]) checkAt(time)
  expect(held()).toEqual([])
})

test('a buff that an earlier action of the same check removed is not lowered', () => {
  const { held, land, checkAt } = threeStacks({ effectList: '' })
  checkAt(6000)
  // Buff 201 ends at once and brings 301, which replaces 103. The stack that ended at 5000 must
  // not bring back 102 after that.
  land(201)
  checkAt(6200)
  expect(held()).toEqual([301])
})

test('a fighter that comes during the check is checked too', () => {
  const { holder, add, land, held, checkAt } = testBuffs([
    { effectList: effect('stop_move_to_resear') },
    { id: 201, activeTotalTime: 0 },
  ])
  land()
  const late: ReturnType<typeof add>[] = []
  vi.spyOn(holder, 'walkStop').mockImplementation(() => {
    late.push(add())
    land(201, holder, late[0])
  })
  // Without a visit to the newcomer in this same check, it would still hold 201.
  checkAt(5000)
  expect(held(late[0])).toEqual([])
})

test('a level reduce lowers every buff of the group, which keeps its releaser and end', () => {
  const { holder, rules, add, land, held, at } = testBuffs([
    ...levelRows(1, 3, level => ({
      mergeType: 6,
      effectList: joined(property('attack', level * 100), effect('buff_end_add_buff', { buff: 901 })),
      spanEffectList: effect('recover_anger_by_value', { anger: 1 }),
    })),
    { id: 901 },
  ])
  land(103)
  at(1000)
  land(102, add())
  at(2000)
  rules.reduceBuffLevel(holder, 1)
  const buffs = holder.buffInfo.getBuffList().flatMap(buff => [buff.buffTemplateId, buff.releaserId, buff.buffEndTime])
  // 103 became 102 and 102 became 101, with ends still at 5000 and 6000; attack is 1000 + 200 +
  // 100.
  expect([buffs, holder.getAttack(), holder.getAnger()]).toEqual([[102, 2, 5000, 101, 3, 6000], 1300, 2])
  rules.reduceBuffLevel(holder, 1)
  // The buff at the lowest level is gone, and 901 did not follow it.
  expect(held()).toEqual([101])
})
