import { expect, test } from 'vitest'
import { testBattle } from '#testing/testBattle'

test('the clock runs at the battle speed and goes on when the field is cleared', () => {
  const { scene, list, add, run } = testBattle()
  add()
  run(1000, 20, 2)
  list.clearAll()
  expect([scene.battleTimeSec, add().objId]).toEqual([2000, 1])
})

test('ids name fighters, the leader and area objects', () => {
  const { scene, list, add } = testBattle({ aoes: [{ id: 1, bornParam: '1' }] })
  const hero = add()
  const leader = list.createOneObj({ id: 9999, templateId: 1, isEnemy: false })
  list.addObj(leader)
  const aoe = scene.sceneAoeList.callAoeByOutside(hero, null, 1)
  expect([1, 9999, 20000, 2, 0].map(id => scene.getAttackableInfo(id)?.objId)).toEqual([1, 9999, 20000, undefined, undefined])
  expect(aoe?.caller).toBe(hero)
  expect(list.getAllList()).toHaveLength(1)
})

test('ticks run the newest first; a pair runs once; one removed in a step is skipped', () => {
  const { scene } = testBattle()
  const calls: string[] = []
  const [a, b] = ['a', 'b'].map(name => () => void calls.push(name))
  const c = () => scene.ticks.removeTick(b, calls)
  for (const tick of [a, b, a]) scene.ticks.addTick(tick, calls)
  scene.step(10)
  scene.ticks.addTick(c, calls)
  scene.step(10)
  expect(calls).toEqual(['b', 'a', 'a'])
})
