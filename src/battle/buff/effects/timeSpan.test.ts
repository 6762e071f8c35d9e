import { expect, test } from 'vitest'
import { skillRow } from '#testing/testBattle'
import { type TestBuffs, testBuffs } from '#testing/testBuffs'

type Step = (battle: TestBuffs) => unknown

const releaserLeaves: Step = ({ list, releaser }) => list.removeObj(releaser.objId)
const clocksAt =
  (time: number): Step =>
  ({ holder }) =>
    Object.assign(holder, { extraTotalClockTime: time, totalDisciplinaryTime: time })
const threeNear: Step = ({ add, holder }) => {
  for (const z of [1, 1.5, 2, 2.1]) add({ z })
  add().setCaller(holder)
}

// biome-ignore format: a table
test.each<[string, number, Partial<Record<'attack' | 'defence' | 'hp' | 'rapid' | 'dodgeRate', number>>, Step?]>([
  // entries, time of the last tick, properties
  ['901,2,300,5000',       2500, { attack: 1750 }],
  ['901,2,300,5000',       8000, { attack: 2500 }],
  ['901,2,300,0|901,3,10', 8000, { attack: 3400, defence: 480 }],
  ['903,3000,3,50',        2999, {}],
  ['903,3000,3,50',        3000, { defence: 450 }],
  ['1012,100,500,2500',    2000, { hp: 10300, defence: 475 }, clocksAt(3999)],
  ['1012,100,500,2500',    2000, { hp: 10500, defence: 525 }, clocksAt(9000)],
  ['1036,1000,5,200',      3000, { attack: 1300 }, threeNear],
  ['1036,1000,2,200',      3000, { attack: 1200 }, threeNear],
  ['1053,0,2000,0,2',      2000, {}, clocksAt(999)],
  ['1053,0,2000,0,2',      2000, { attack: 1200, rapid: 40 }, clocksAt(7000)],
  ['1059,3000,500,5000',   2900, { attack: 1100, dodgeRate: 0.2 }],
  ['1059,3000,500,5000',   7000, {}],
])('%s at %i ms gives %j, and only until its end', (spanEffectList, time, properties, prepare) => {
  const battle = testBuffs([{ spanEffectList, activeTotalTime: 9000 }])
  const read = () => {
    const { attack, defence, hp, rapid, dodgeRate } = battle.holder.getPropertys()
    return { attack, defence, hp, rapid, dodgeRate }
  }
  const base = read()
  prepare?.(battle)
  battle.land()
  for (const now of [1000, time]) battle.checkAt(now)
  expect(read()).toEqual({ ...base, ...properties })
  battle.checkAt(9000)
  expect(read()).toEqual(base)
})

test.each([
  ['901,3,10,0', 1000, 1000],
  ['903,500,3,10', 1000, 1200],
  ['901,2,10,0', 0, 1000],
])('a first tick of %s with a span of %i leaves an attack of %i from the landing', (spanEffectList, activeTimespan, attack) => {
  const { holder, land } = testBuffs([{ effectList: '965,2000,0', spanEffectList, activeTimespan }])
  land()
  expect(holder.getAttack()).toBe(attack)
})

const afraid: Step = ({ holder }) => holder.setFear(4, 10)

// The holder has 1000 attack, 6000 of 10000 HP and 205 anger; the releaser 6000 attack and 15000 of 20000 HP.
// biome-ignore format: a table
test.each<[string, number, number, Step?]>([
  // entries, change of HP, of anger
  ['931,500,0',       500,   0],
  ['931,-500,1',      -1000, 0],
  ['931,-500,1,1000', -600,  0],
  ['931,500,1,1000',  600,   0],
  ['931,-500,0,100',  -500,  0, releaserLeaves],
  ['931,-500,1',      0,     0, releaserLeaves],
  ['932,1000,0',      400,   0],
  ['932,-1000,1',     -500,  0],
  ['933,-1000,0',     -600,  0],
  ['933,1000,1',      1500,  0],
  ['934,-5000,0,1',   -500,  0],
  ['934,2000,1',      1200,  0],
  ['939,-500,0',      -500,  0],
  ['1042,333',        -333,  0],
  ['1054,100,5000',   -240,  0, afraid],
  ['1054,100,250',    -150,  0, afraid],
  ['936,-30',         0,     -30],
  ['937,-1000',       0,     -21],
])('a tick of %s changes HP by %i and anger by %i', (spanEffectList, hp, anger, prepare) => {
  const battle = testBuffs([{ spanEffectList }])
  const { holder, releaser } = battle
  battle.land()
  holder.setCurHp(6000)
  holder.setCurrentAnger(205)
  releaser.setCurHp(15000)
  prepare?.(battle)
  battle.checkAt(1000)
  expect([holder.getCurrentHp() - 6000, holder.getAnger() - 205]).toEqual([hp, anger])
})

test.each([
  ['931,-10000,0', 1],
  ['939,-10000,0', 0],
])('a self-given %s leaves %i HP', (spanEffectList, hp) => {
  const { holder, land } = testBuffs([{ spanEffectList }])
  land(101, holder)
  expect(holder.getCurrentHp()).toBe(hp)
})

test.each([
  ['931,-1000,0', 9600],
  ['1042,1000', 9000],
])('under a portion of 60 % a tick of %s leaves %i HP', (spanEffectList, hp) => {
  const { holder, add, land } = testBuffs([{ spanEffectList }, { id: 201, effectList: '1020,6000' }])
  land(201, add())
  land()
  expect(holder.getCurrentHp()).toBe(hp)
})

test.each([
  [19500, 15, 750],
  [18000, 0, 0],
])('902 turns what a releaser at %i HP would not need of the heal into anger and a shield', (hp, anger, shield) => {
  const { holder, releaser, land } = testBuffs([{ spanEffectList: '902,1000,2,201' }, { id: 201, shieldEffectList: '927,5000' }])
  holder.setCurHp(1000)
  releaser.setCurHp(hp)
  land()
  expect([holder.getCurrentHp(), releaser.getAnger(), releaser.getCurrentShield()]).toEqual([3000, anger, shield])
})

test('ticks land other buffs by chance, and after burning long enough', () => {
  const { holder, land, held, roll, checkAt } = testBuffs([{ spanEffectList: '958,2500,201|1038' }, { id: 201 }, { id: 301 }])
  holder.beFireSkillData = { burn: 101, time: 3000, longBurn: 301 }
  roll(0.26, 0.25, 0.9)
  land()
  expect(held()).toEqual([101])
  checkAt(1000)
  expect(held()).toEqual([101, 201])
  checkAt(2000)
  expect(held()).toEqual([101, 201, 301])
})

const angerOf =
  (anger: number): Step =>
  ({ holder }) =>
    holder.setCurrentAnger(anger)
const releaserState =
  (state: number): Step =>
  ({ releaser }) =>
    releaser.setDeadState(state)
const usedTwice: Step = ({ holder }) => Object.assign(holder.skillInfo!.getSkill(7)!, { useTimes: 2 })
const costGrows: Step = ({ holder }) => holder.getPropertys().processBuffOrSkillData([[237, 2]])
const usingIt: Step = ({ holder }) => Object.assign(holder, { currentUsingSkill: holder.skillInfo!.getSkill(7) })

// The holder has 500 anger, a summon and skill 7, which costs 300. The releaser stands 2 away.
// biome-ignore format: a table
test.each<[string, boolean, ...Step[]]>([
  ['962',      false],
  ['962',      true,  releaserState(3)],
  ['962',      true,  releaserLeaves],
  ['1015',     false],
  ['1015',     true,  ({ list }) => list.getObj(3)?.setDeadState(2)],
  ['1017,600', false, angerOf(599)],
  ['1017,600', true,  angerOf(600)],
  ['1026,100', false, angerOf(101)],
  ['1026,100', true,  angerOf(100)],
  ['1034,200', false, releaserState(3)],
  ['1034,200', true,  releaserState(2)],
  ['1034,200', true,  ({ holder }) => holder.setPosition(0, 0, 0.5)],
  ['1046',     false, releaserState(3)],
  ['1046',     true,  releaserState(2)],
  ['1052,7',   false, angerOf(300), usedTwice],
  ['1052,7',   true,  angerOf(299)],
  ['1052,7',   false, angerOf(0), usingIt],
  ['1052,7',   true,  angerOf(999), usedTwice, costGrows],
  ['1052,7',   false, angerOf(1000), usedTwice, costGrows],
  ['1052,8',   false, angerOf(0)],
])('%s ends the buff, with its end effects: %s (case %#)', (spanEffectList, ends, ...steps) => {
  const battle = testBuffs([{ spanEffectList, effectList: '1030' }], {
    skills: [skillRow(7, { skillType: 2 }, { costAnger: 300 })],
    holder: { skills: [701] },
  })
  const { holder } = battle
  battle.add().setCaller(holder)
  holder.setCurrentAnger(500)
  holder.shadowTotalCount = 1
  battle.land()
  expect(battle.held()).toEqual([101])
  for (const step of steps) step(battle)
  battle.checkAt(1000)
  expect([battle.held(), holder.shadowTotalCount]).toEqual(ends ? [[], 0] : [[101], 1])
})

test('after 1046 the holder keeps the computed properties, and the rest of the tick is skipped', () => {
  const { holder, releaser, land, checkAt } = testBuffs([{ effectList: '1032,1000|3,50', spanEffectList: '1046|936,10' }])
  land()
  releaser.setDeadState(2)
  checkAt(1000)
  expect([holder.getAttack(), holder.getDefence(), holder.getAnger()]).toEqual([1600, 400, 10])
})
