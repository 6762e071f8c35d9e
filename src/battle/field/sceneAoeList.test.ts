import { expect, test } from 'vitest'
import { EventType as E } from '#config/eventType.table'
import { born } from '#testing/battleCodes'
import { heard, testBattle } from '#testing/testBattle'
import { GATE_BATTLE, REPLAY_BATTLE } from '../battleSettings'
import { LifeState } from '../fighter/stateInfo'

function field(bornParam: string, lifeTime = 0, settings = GATE_BATTLE) {
  const battle = testBattle({ settings, aoes: [{ id: 1, bornParam, lifeTime }] })
  const caller = battle.add({ x: -1, z: 1, attack: 77 })
  const foes = [
    [3, 5],
    [1, 2],
    [2, 2],
  ].map(([x, z]) => battle.add({ isEnemy: true, x, z }))
  const aoes = battle.scene.sceneAoeList
  const call = () => aoes.callAoeByOutside(caller, foes, 1, foes[0])
  return { ...battle, caller, foes, aoes, call, removed: heard(aoes, E.Battle_Aoe_Remove) }
}

test.each([
  ['at each target', born('atTargets'), [2, 2]],
  ['at the caller', born('atCaller'), [-1, 1]],
  ['nowhere by an unknown mode', '2', null],
  ['at a point', born('at', { x: 150, z: -200 }), [1.5, -2]],
  ['beside the caller', born('besideCaller'), [-1, 1]],
  ['at the target that it follows', born('following'), [3, 5]],
  ['in the crowd', born('inCrowd', { radius: 100 }), [1.5, 2]],
  ['at one of some points', born('oneOf', { points: [100, 200, 300, 400] }), [3, 4]],
])('it appears %s', (_name, bornParam, place) => {
  const { call, roll } = field(bornParam)
  roll(0.5)
  const aoe = call()
  expect(aoe && [aoe.position.x, aoe.position.z]).toEqual(place)
})

test('a caller that has died, while its bullet was flying, calls none', () => {
  const { call, caller } = field(born('atTargets'))
  caller.setDeadState(LifeState.dead)
  expect(call()).toBeNull()
})

test('each target gets its own, which borrows from the caller; clearing starts the ids anew without events', () => {
  const { call, aoes, removed } = field(born('atTargets'))
  const last = call()!
  expect([last.objId, last.getAttack(), last.isCallMonster, aoes.getAoeByOwner(1, 1)?.mainTargetId]).toEqual([
    20002,
    77,
    false,
    2,
  ])
  aoes.clearAll()
  expect([removed, call()?.objId]).toEqual([[], 20002])
})

test('without enemies the crowd point is the place of the caller', () => {
  const { call, foes } = field(born('inCrowd', { radius: 100 }))
  for (const foe of foes) foe.setDeadState(LifeState.dead)
  expect(call()?.position.x).toBe(-1)
})

test.each([
  ['ends it', GATE_BATTLE, [20000, 20001]],
  ['leaves it to the frames of a replay', REPLAY_BATTLE, []],
])('the final death of the caller %s', (_name, settings, ids) => {
  const { call, caller, removed } = field(born('atCaller'), 0, settings)
  call()
  call()
  caller.setDeadState(LifeState.phoenixDead)
  expect(removed).toEqual([])
  caller.setDeadState(LifeState.dead)
  expect(removed).toEqual(ids)
})

test.each([
  [1000, [20000], 600],
  [0, [], 500],
])('with a life of %s ms it ends %j, and the caller then has %s HP', (lifeTime, ids, hp) => {
  const { call, run, removed, caller } = field(born('atCaller'), lifeTime)
  caller.setCurHp(500)
  call()!.endToAddHpByAoe = -100
  run(990)
  expect(removed).toEqual([])
  run(120)
  expect([removed, caller.getCurrentHp()]).toEqual([ids, hp])
})

test('it follows its target, but not the next user of that object', () => {
  const { call, foes, list, add } = field(born('following'))
  const aoe = call()!
  foes[0].setPosition(2, 4)
  list.removeObj(foes[0].objId)
  expect(add({ x: -3 }) === foes[0]).toBe(true)
  expect([aoe.position.x, aoe.position.z]).toEqual([2, 4])
})
