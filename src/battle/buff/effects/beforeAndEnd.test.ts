import { expect, test } from 'vitest'
import { passiveRow, testBuffs, usesOf } from '#testing/testBuffs'
import { doAngerAction } from '../../damage/anger'

// Base attack and defence are 3000 and 400 for the holder, 6000 and 900 for the releaser. Each has gained 2000 and 200 by a buff.
// biome-ignore format: a table
test.each([
  // entries, added attack, defence, critical
  ['965,2000,0,0',       1000, 0,   0],
  ['965,2000,0,1000',    300,  0,   0],
  ['965,2000,1',         1600, 0,   0],
  ['967,3333,0',         0,    199, 0],
  ['967,5000,1',         0,    550, 0],
  ['1031,3,25',          0,    2.25, 0],
  ['1031,8,5000',        0,    0,   0],
  ['1032,1000|967,5000', 800,  300, 0],
  ['1033,4000',          0,    0,   0.1],
  ['1047,5000,0',        1000, 0,   0],
  ['1047,5000,1,500',    150,  0,   0],
  ['1048,5000,1',        0,    100, 0],
])('%s adds attack %d, defence %d and critical %d while the buff lasts', (effectList, attack, defence, critical) => {
  const { holder, releaser, land, checkAt } = testBuffs(
    [{ effectList }, { id: 201, effectList: '2,2000|3,200', activeTotalTime: 9000 }],
    { holder: { attack: 3000 }, releaser: { critical: 2500 } },
  )
  const added = () => [holder.getAttack() - 5000, holder.getDefence() - 600, holder.getPropertys().critical]
  land(201)
  land(201, releaser, releaser)
  land()
  expect(added()).toEqual([attack, defence, critical])
  checkAt(5000)
  expect(added()).toEqual([0, 0, 0])
})

test('nothing is read from, or done by, a releaser that has left', () => {
  const effectList = '961,201|963,201|964,1|965,1000,1|967,1000,1|1018|1031,2,1000|1032,1000|1033,1|1047,1,1|1048,1,1|1055,7'
  const { holder, rules, held, checkAt } = testBuffs([{ effectList: `${effectList}|1011,1,1|1014,1,1|1044,1,1` }, { id: 201 }])
  rules.addBuff(holder, rules.createBuff(101, 77, null))
  expect([holder.getAttack(), holder.getDefence(), holder.isWalking]).toEqual([1000, 400, false])
  checkAt(5000)
  expect(held()).toEqual([])
})

test('a snapshot holds until 1023 takes a new one', () => {
  const { holder, land } = testBuffs([
    { effectList: '965,1000,0' },
    { id: 201, effectList: '2,1000' },
    { id: 301, effectList: '1023' },
  ])
  const attackAfter = (id: number) => land(id) && holder.getAttack()
  expect([101, 201, 101, 301, 101].map(attackAfter)).toEqual([1100, 2100, 2100, 2100, 2210])
})

test('what a buff sets up on its holder is taken down at its end', () => {
  const { holder, land, checkAt } = testBuffs([
    { effectList: '1020,1000|1027,4|1041,2500|1044,9,1|1050,3000|1050,3000|1027,4|1030|1043,4000|1013,15000' },
    { id: 201, effectList: '1020,2000|1044,8,0', activeTotalTime: 9000 },
  ])
  const marks = () => ({
    injuries: holder.injuryBuffList.flat(),
    states: holder.specailStateList,
    healShare: holder.addRelearserHpByBuff,
    atDeath: holder.dieToCallReleaserArr,
    angerShares: holder.angerRecoverRate,
    shadows: holder.shadowTotalCount,
    hp: [holder.getCurrentHp(), holder.getTotalHp()],
    size: holder.getTrueScale().y,
  })
  holder.shadowTotalCount = 3
  land(101)
  land(201)
  expect(marks()).toEqual({
    injuries: [201, 2, 2000, 101, 2, 1000],
    states: [4],
    healShare: [2500, 2],
    atDeath: [2, 9],
    angerShares: [[2, 3000]],
    shadows: 3,
    hp: [4000, 4000],
    size: 1.5,
  })
  checkAt(5000)
  expect(marks()).toEqual({
    injuries: [201, 2, 2000],
    states: [],
    healShare: null,
    atDeath: null,
    angerShares: [],
    shadows: 0,
    hp: [10000, 10000],
    size: 1,
  })
})

test("a boss's HP is not locked", () => {
  const { holder, land } = testBuffs([{ effectList: '1043,4000' }], { roles: [{ id: 2, isBoss: true }], holder: { role: 2 } })
  land()
  expect(holder.getTotalHp()).toBe(10000)
})

test('a fighter that died under an HP lock gets no HP back', () => {
  const { holder, land, checkAt } = testBuffs([{ effectList: '1021,-10000|1043,4000' }])
  land()
  checkAt(5000)
  expect([holder.getIsDead(), holder.getCurrentHp()]).toEqual([true, 0])
})

test('the releaser gets its share of the HP and anger gained within the window', () => {
  const { holder, releaser, land, at, checkAt } = testBuffs([{ effectList: '1011,2000,5000|1014,2000,2500' }], {
    releaser: { beCure: 5000 },
  })
  holder.setCurHp(1000)
  releaser.setCurHp(1000)
  at(1000)
  land()
  for (const time of [3000, 3001]) {
    at(time)
    holder.changeHp(601, holder)
    doAngerAction(holder, 202)
  }
  checkAt(6000)
  expect([releaser.getCurrentHp(), releaser.getAnger()]).toEqual([1300, 50])
  expect([holder.addHpReleaserByBuff, holder.addAngerReleaserByBuff]).toEqual([null, null])
})

test('a pair of linked buffs ends together', () => {
  const { holder, releaser, rules, land, held } = testBuffs([
    { effectList: '961,201|1044,2,1' },
    { id: 201, effectList: '1044,1,1' },
  ])
  land()
  expect([held(), held(releaser), releaser.buffInfo.getBuffList()[0].releaserId]).toEqual([[101], [201], holder.objId])
  rules.removeBuff(holder, holder.buffInfo.getBuffInfo(101))
  expect([held(), held(releaser)]).toEqual([[], []])
})

test.each([
  [1, 'expires', [901]],
  [1, 'is replaced', [201]],
  [0, 'is replaced', [901, 201]],
])('963 with flag %i on a buff that %s leaves %j', (flag, how, left) => {
  const { land, held, checkAt } = testBuffs([{ effectList: `963,901,${flag}` }, { id: 201, replaceBuffList: '1' }, { id: 901 }])
  land()
  if (how === 'expires') checkAt(5000)
  else land(201)
  expect(held()).toEqual(left)
})

test('an area object leaves with its buff, but not one that has since got its id', () => {
  const { releaser, scene, land, checkAt } = testBuffs([{ effectList: '964,1' }], { aoes: [{ id: 1, bornParam: '5' }] })
  const areas = scene.sceneAoeList
  land()
  expect([areas.getAoe(20000)?.callerId, areas.getAoe(20000)?.position.x]).toEqual([releaser.objId, 0])
  checkAt(5000)
  expect(areas.getAoe(20000)).toBeNull()
  areas.clearAll()
  land()
  areas.clearAll()
  areas.callAoeByOutside(releaser, null, 1, releaser)
  checkAt(10000)
  expect(areas.getAoe(20000)?.callerId).toBe(releaser.objId)
})

test('the holder walks to the releaser until the buff ends', () => {
  const { holder, land, run } = testBuffs([{ effectList: '1018|1025', activeTotalTime: 500 }], { releaser: { x: 0, z: 5 } })
  land()
  run(2000)
  expect([holder.isWalking, holder.position.x]).toEqual([false, 0])
  expect(holder.position.z).toBeCloseTo(1.1, 1)
})

test('skills are used at the landing and the end, and the end changes HP', () => {
  const { holder, releaser, land, checkAt } = testBuffs([{ effectList: '1055,7|1055,9|1028,7|1028,9|1021,-1500' }], {
    skills: [passiveRow(7, '33')],
    holder: { skills: [701] },
    releaser: { skills: [701] },
  })
  land()
  expect([usesOf(holder, 7), usesOf(releaser, 7)]).toEqual([0, 1])
  checkAt(5000)
  expect([usesOf(holder, 7), usesOf(releaser, 7), holder.getCurrentHp()]).toEqual([1, 1, 8500])
})

test("the end sends away the holder's own summons of one role", () => {
  const { holder, list, add, land, checkAt } = testBuffs([{ effectList: '1029,2' }], { roles: [{ id: 2 }] })
  const mate = add({ role: 2 })
  add({ role: 2 }).setCaller(holder)
  add().setCaller(holder)
  add({ role: 2 }).setCaller(mate)
  land()
  checkAt(5000)
  expect(list.getAllList().map(fighter => fighter.objId)).toEqual([1, 2, 3, 5, 6])
})
