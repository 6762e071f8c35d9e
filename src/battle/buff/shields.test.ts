import { expect, test } from 'vitest'
import { BuffState as B } from '#battle/buff/buffState'
import { eachCoded, effect, joined, OF_HOLDER, OF_RELEASER } from '#testing/battleCodes'
import { type TestBuffs, testBuffs } from '#testing/testBuffs'

// The holder has 1000 attack and 8000 of 10000 HP, the releaser 6000 attack and 5000 of 20000 HP.
// biome-ignore format: a table
eachCoded<[number, number, number, ((battle: TestBuffs) => void)?]>('effect_', [
  // entries, shield, HP of the holder, HP of the releaser
  [effect('shield_attack', { rate: 3333, from: OF_HOLDER }),       333,  8000, 5000],
  [effect('shield_attack', { rate: 5000, from: OF_RELEASER }),     3000, 8000, 5000],
  [joined(effect('shield_attack', { rate: 5000, from: OF_RELEASER }), effect('shield_hp', { rate: 150 })), 150,  8000, 5000],
  [joined(effect('shield_hp', { rate: 150 }), effect('shield_new_type', { hits: 1, mostHits: 3 })), 150,  8000, 5000],
  [effect('aviod_to_add_shield', { rate: 5000 }),                  350,  8000, 5000, ({ holder }) => { holder.immunityByShieldValue = 701 }],
  [joined(effect('aviod_to_add_shield', { rate: 5000 }), effect('aviod_to_add_shield', { rate: 5000 })), 0,    8000, 5000, ({ holder }) => { holder.immunityByShieldValue = 701 }],
  [effect('shield_mix_hp', { currentRate: 2000, totalRate: 100 }), 1200, 8000, 4000],
  [effect('sneak_shield_by_releaser_hp', { rate: 1000 }),          2000, 6000, 5000],
  [effect('sneak_shield_by_releaser_hp', { rate: 5000 }),          4999, 3001, 5000],
  [effect('sneak_shield_by_releaser_hp', { rate: 1000 }),          1,    8000, 1,    ({ releaser }) => releaser.setCurHp(1)],
  [effect('sneak_shield_by_releaser_hp', { rate: 1000 }),          1,    8000, 5000, ({ land }) => land(201)],
  [effect('shield_over', { rate: 5000 }),                          450,  8000, 5000],
  [effect('shield_by_hp', { rate: 1000, from: OF_HOLDER }),        800,  8000, 5000],
  [effect('shield_by_hp', { rate: 1000, from: OF_RELEASER }),      500,  8000, 5000],
  [effect('storage_behit_add_shield', { rate: 5000, most: 1000 }), 600,  8000, 5000, ({ holder }) => { holder.storageBehitHurt = 1200 }],
  [effect('storage_behit_add_shield', { rate: 5000, most: 1000 }), 1000, 8000, 5000, ({ holder }) => { holder.storageBehitHurt = 9000 }],
])('%s makes a shield of %i', ({ text: shieldEffectList }, shield, holderHp, releaserHp, prepare) => {
  const battle = testBuffs([{ shieldEffectList }, { id: 201, buffStateId: B.noHpLoss }])
  const { holder, releaser, rules } = battle
  holder.setCurHp(8000)
  releaser.setCurHp(5000)
  prepare?.(battle)
  rules.addBuffToRole(releaser, holder.objId, 101, null, { overflow: 900 })
  expect([holder.getCurrentShield(), holder.getCurrentHp(), releaser.getCurrentHp()]).toEqual([shield, holderHp, releaserHp])
})

test.each([
  [
    'entries that need them change no shield',
    100,
    joined(
      effect('shield_attack', { rate: 5000, from: OF_RELEASER }),
      effect('shield_mix_hp', { currentRate: 1, totalRate: 1 }),
      effect('sneak_shield_by_releaser_hp', { rate: 1 }),
      effect('shield_over', { rate: 1 }),
    ),
  ],
  ["a shield by the releaser's HP is empty", 0, effect('shield_by_hp', { rate: 5000, from: OF_RELEASER })],
])('without a releaser or an overflow %s', (_name, shield, entries) => {
  const { holder, rules } = testBuffs([{ shieldEffectList: joined(effect('shield_hp', { rate: 100 }), entries) }])
  rules.addBuff(holder, rules.createBuff(101, 77, null))
  expect(holder.getCurrentShield()).toBe(shield)
})

test('the count shield adds up to its limit and outlasts its buff', () => {
  const { holder, land, checkAt } = testBuffs([{ shieldEffectList: effect('shield_new_type', { hits: 2, mostHits: 3 }) }])
  land()
  expect(holder.specailShieldValue).toEqual([2, 101, 2])
  land()
  checkAt(5000)
  expect(holder.specailShieldValue).toEqual([3, 101, 2])
})

test.each([
  [102, [[102, 2, 1150, 1400]]],
  [103, []],
])('a shield of 150 of 400 is carried over to %i only when that makes one itself', (id, shields) => {
  const { holder, rules, land } = testBuffs(
    [400, 1000, 0].map((rate, i) => ({ id: 101 + i, shieldEffectList: effect('shield_hp', { rate }) })),
  )
  land()
  rules.reduceShield(holder, -250)
  land(id)
  expect(holder.buffInfo.shieldList).toEqual(shields)
})

// biome-ignore format: a table
test.each([
  // change, what reaches HP, absorbed, shield left, its total, buffs left
  [-100.5, 0,    -101, 699, 800, [101, 201]],
  [-300,   0,    -300, 500, 500, [101, 901]],
  [-600,   0,    -600, 200, 500, [101, 901]],
  [-1000,  -200, -800, 0,   0,   [901]],
  [70.9,   70,   0,    800, 800, [101, 201]],
])('a change of %f meets the shield that ends first', (change, finalHurt, costShield, left, total, buffs) => {
  const { holder, rules, land, held } = testBuffs([
    { shieldEffectList: effect('shield_hp', { rate: 500 }), activeTotalTime: 9000 },
    { id: 201, shieldEffectList: effect('shield_hp', { rate: 300 }), activeTotalTime: 6000, effectList: effect('buff_end_add_buff', { buff: 901 }) },
    { id: 901 },
  ])
  land(101)
  land(201)
  expect(rules.reduceShield(holder, change)).toEqual({ finalHurt, costShield })
  expect([holder.buffInfo.getShieldValueByReleaserId(2), holder.getCurrentShield(), holder.getTotalShield()]).toEqual([left, left, total])
  expect(held()).toEqual(buffs)
})

test('damage from the end of one spent shield is not absorbed by another spent one', () => {
  const { holder, rules, land } = testBuffs([
    { shieldEffectList: effect('shield_hp', { rate: 300 }), effectList: effect('buff_end_add_hp', { rate: -100 }) },
    { id: 201, shieldEffectList: effect('shield_hp', { rate: 500 }) },
  ])
  land(101)
  land(201)
  expect(rules.reduceShield(holder, -1000)).toEqual({ finalHurt: -200, costShield: -800 })
  expect(holder.getCurrentHp()).toBe(9900)
})
