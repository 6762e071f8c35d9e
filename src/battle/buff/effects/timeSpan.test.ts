/*
 * Checks the effects that a buff repeats while it lasts, in four kinds: properties that change
 * with time, changes of HP and anger, other buffs landed by a tick, and conditions that end the
 * buff early. Most cases are table rows with an effect list, the expected result and optional
 * steps that alter the battle before the tick under test. A buff also ticks as it lands, so
 * several tests set their values after the landing or read the result straight from it.
 */
import { expect, test } from 'vitest'
import { LifeState } from '#battle/fighter/stateInfo'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { eachCoded, effect, joined, OF_HOLDER, OF_RELEASER, property } from '#testing/battleCodes'
import { skillRow } from '#testing/testBattle'
import { type TestBuffs, testBuffs } from '#testing/testBuffs'

/**
 * Changes one thing about a battle. A table row may carry such steps, and what they return is not
 * used.
 */
type Step = (battle: TestBuffs) => unknown

/**
 * After this the buff can no longer find its releaser, which is a different case from a releaser
 * that is dead but still in the scene.
 */
const releaserLeaves: Step = ({ list, releaser }) => list.removeObj(releaser.objId)
/**
 * Sets both clocks, so that the same step serves every effect that counts one of them. At 3999
 * only three full seconds count: 300 HP, and a quarter of that as defence. At 9000 the cap of 500
 * holds.
 */
const clocksAt =
  (time: number): Step =>
  ({ holder }) =>
    Object.assign(holder, { extraTotalClockTime: time, totalDisciplinaryTime: time })
/**
 * A radius of 200 reaches 2 units, so the mate at 2.1 is just outside. The three inside give 10 %
 * each, 1300 attack in all, and the summon adds nothing to that.
 */
const threeNear: Step = ({ add, holder }) => {
  for (const z of [1, 1.5, 2, 2.1]) add({ z })
  add().setCaller(holder)
}

// biome-ignore format: a table
eachCoded<[number, Partial<Record<'attack' | 'defence' | 'hp' | 'rapid' | 'dodgeRate', number>>, Step?]>('effect_', [
  // entries, time of the last tick, properties
  [effect('add_property_by_time', { property: P.attack, perTick: 300, time: 5000 }),       2500, { attack: 1750 }],
  [effect('add_property_by_time', { property: P.attack, perTick: 300, time: 5000 }),       8000, { attack: 2500 }],
  [joined(effect('add_property_by_time', { property: P.attack, perTick: 300, time: 0 }), effect('add_property_by_time', { property: P.defence, perTick: 10 })), 8000, { attack: 3400, defence: 480 }],
  [effect('add_property_by_runtime', { time: 3000, property: P.defence, value: 50 }),      2999, {}],
  [effect('add_property_by_runtime', { time: 3000, property: P.defence, value: 50 }),      3000, { defence: 450 }],
  [effect('add_hp_by_buff_active_time', { perSecond: 100, most: 500, defenceRate: 2500 }), 2000, { hp: 10300, defence: 475 }, clocksAt(3999)],
  [effect('add_hp_by_buff_active_time', { perSecond: 100, most: 500, defenceRate: 2500 }), 2000, { hp: 10500, defence: 525 }, clocksAt(9000)],
  [effect('range_team_add_property', { rate: 1000, mostMates: 5, radius: 200 }),           3000, { attack: 1300 }, threeNear],
  [effect('range_team_add_property', { rate: 1000, mostMates: 2, radius: 200 }),           3000, { attack: 1200 }, threeNear],
  [effect('add_property_by_seconds', { attackRate: 2000, rapid: 2 }),                      2000, {}, clocksAt(999)],
  [effect('add_property_by_seconds', { attackRate: 2000, rapid: 2 }),                      2000, { attack: 1200, rapid: 40 }, clocksAt(7000)],
  [effect('sub_rapid_add_attack', { most: 3000, perSecond: 500, attackRate: 5000 }),       2900, { attack: 1100, dodgeRate: 0.2 }],
  [effect('sub_rapid_add_attack', { most: 3000, perSecond: 500, attackRate: 5000 }),       7000, {}],
])('%s at %i ms gives %j, and only until its end', ({ text: spanEffectList }, time, properties, prepare) => {
  const battle = testBuffs([{ spanEffectList, activeTotalTime: 9000 }])
  const read = () => {
    // Copies the numbers, so that `base` keeps the values from before the landing.
    const { attack, defence, hp, rapid, dodgeRate } = battle.holder.getPropertys()
    return { attack, defence, hp, rapid, dodgeRate }
  }
  const base = read()
  prepare?.(battle)
  battle.land()
  // The tick at 1000 comes first so that a value which piled up, instead of replacing the one
  // before, would show. Growth follows the time passed and not the number of ticks: 300 per second
  // gives 750 at 2500 ms, and a `time` of 5000 stops it at 1500.
  for (const now of [1000, time]) battle.checkAt(now)
  // Properties that a row does not name must be unchanged. For the row at 2900, two full seconds
  // take 1000 off the 3000, which leaves 0.2 dodge rate, and half of that share as attack: 100.
  expect(read()).toEqual({ ...base, ...properties })
  // The buff ends here, and whatever its ticks have added must go with it.
  battle.checkAt(9000)
  expect(read()).toEqual(base)
})

eachCoded('effect_', [
  [effect('add_property_by_time', { property: P.defence, perTick: 10, time: 0 }), 1000, 1000],
  [effect('add_property_by_runtime', { time: 500, property: P.defence, value: 10 }), 1000, 1200],
  [effect('add_property_by_time', { property: P.attack, perTick: 10, time: 0 }), 0, 1000],
])(
  'a first tick of %s with a span of %i leaves an attack of %i from the landing',
  ({ text: spanEffectList }, activeTimespan, attack) => {
    // The landing computes 200 attack, then the first tick runs. A tick that computes properties
    // puts its list in place of that one, so the 200 go, even where the new value is still 0
    // because no time has passed. The effect that waits for 500 ms computes nothing yet and leaves
    // them.
    const { holder, land } = testBuffs([
      { effectList: effect('add_attack_property', { rate: 2000, from: OF_HOLDER }), spanEffectList, activeTimespan },
    ])
    land()
    expect(holder.getAttack()).toBe(attack)
  },
)

/**
 * With a fear of 4 and a rate of 100 a tick takes 4 % of the current 6000 HP, which is 240. The
 * cap applies to the percentage: 250 allows 2.5 %, or 150.
 */
const afraid: Step = ({ holder }) => holder.setFear(4, 10)

// The holder has 1000 attack, 6000 of 10000 HP and 205 anger; the releaser 6000 attack and 15000 of 20000 HP.
// biome-ignore format: a table
eachCoded<[number, number, Step?]>('effect_', [
  // entries, change of HP, of anger
  [effect('recover_max_hp', { rate: 500, from: OF_HOLDER }),                500,   0],
  [effect('recover_max_hp', { rate: -500, from: OF_RELEASER }),             -1000, 0],
  [effect('recover_max_hp', { rate: -500, from: OF_RELEASER, most: 1000 }), -600,  0],
  [effect('recover_max_hp', { rate: 500, from: OF_RELEASER, most: 1000 }),  600,   0],
  [effect('recover_max_hp', { rate: -500, from: OF_HOLDER, most: 100 }),    -500,  0, releaserLeaves],
  [effect('recover_max_hp', { rate: -500, from: OF_RELEASER }),             0,     0, releaserLeaves],
  [effect('recover_lose_hp', { rate: 1000, from: OF_HOLDER }),              400,   0],
  [effect('recover_lose_hp', { rate: -1000, from: OF_RELEASER }),           -500,  0],
  [effect('recover_current_hp', { rate: -1000, from: OF_HOLDER }),          -600,  0],
  [effect('recover_current_hp', { rate: 1000, from: OF_RELEASER }),         1500,  0],
  [`${effect('recover_attack_hp', { rate: -5000, from: OF_HOLDER })},1`,    -500,  0], // has no cap
  [effect('recover_attack_hp', { rate: 2000, from: OF_RELEASER }),          1200,  0],
  [effect('recover_hp_no_to_result', { rate: -500, from: OF_HOLDER }),      -500,  0],
  [effect('sub_hp_donot_transform', { rate: 333 }),                         -333,  0],
  [effect('sub_hp_by_fear', { rate: 100, most: 5000 }),                     -240,  0, afraid],
  [effect('sub_hp_by_fear', { rate: 100, most: 250 }),                      -150,  0, afraid],
  [effect('recover_anger_by_value', { anger: -30 }),                        0,     -30],
  [effect('recover_anger_by_percent', { rate: -1000 }),                     0,     -21],
])('a tick of %s changes HP by %i and anger by %i', ({ text: spanEffectList }, hp, anger, prepare) => {
  const battle = testBuffs([{ spanEffectList }])
  const { holder, releaser } = battle
  battle.land()
  // Set after the landing, so that its tick does not count and only the one at 1000 is measured.
  holder.setCurHp(6000)
  holder.setCurrentAnger(205)
  releaser.setCurHp(15000)
  // Steps run last, which lets a releaser be there for the landing and gone for the tick.
  prepare?.(battle)
  battle.checkAt(1000)
  // Shares round down, also below zero: a tenth of 205 anger is 20.5, so the holder loses 21. The
  // capped heal of 600 matches a tenth of the releaser's 6000 attack, and once the releaser has
  // left the same kind of entry is not capped.
  expect([holder.getCurrentHp() - 6000, holder.getAnger() - 205]).toEqual([hp, anger])
})

// Both entries ask for the whole HP of a fighter that gave itself the buff. The first must stop at
// 1 HP, the second may kill.
eachCoded('effect_', [
  [effect('recover_max_hp', { rate: -10000, from: OF_HOLDER }), 1],
  [effect('recover_hp_no_to_result', { rate: -10000, from: OF_HOLDER }), 0],
])('a self-given %s leaves %i HP', ({ text: spanEffectList }, hp) => {
  const { holder, land } = testBuffs([{ spanEffectList }])
  // Naming the holder as the releaser makes the buff self-given. The HP is read right away, since
  // the tick at the landing has already done the harm.
  land(101, holder)
  expect(holder.getCurrentHp()).toBe(hp)
})

// Of a loss of 1000 the holder bears 400 when the other 60 % are passed on. The second effect is
// not split, so all 1000 are its own.
eachCoded('effect_', [
  [effect('recover_max_hp', { rate: -1000, from: OF_HOLDER }), 9600],
  [effect('sub_hp_donot_transform', { rate: 1000 }), 9000],
])('under a portion of 60 % a tick of %s leaves %i HP', ({ text: spanEffectList }, hp) => {
  const { holder, add, land } = testBuffs([
    { spanEffectList },
    { id: 201, effectList: effect('relsear_injury_obj', { rate: 6000 }) },
  ])
  // The portion comes from a third fighter and must be in place before the other buff lands and
  // ticks.
  land(201, add())
  land()
  expect(holder.getCurrentHp()).toBe(hp)
})

// The heal is 2000. At 19500 of 20000 HP the releaser would need only 500 of it, so 1500 are left
// over, and half of that is the shield of 750. At 18000 it would need it all, and nothing is left
// to turn into anger or shield.
test.each([
  [19500, 15, 750],
  [18000, 0, 0],
])('what a releaser at %i HP would not need of a heal becomes its anger and shield', (hp, anger, shield) => {
  const { holder, releaser, land } = testBuffs([
    { spanEffectList: effect('recover_hp_to_anger_buff', { rate: 1000, anger: 2, buff: 201 }) },
    { id: 201, shieldEffectList: effect('shield_over', { rate: 5000 }) },
  ])
  holder.setCurHp(1000)
  releaser.setCurHp(hp)
  land()
  // The holder gets the full 2000 in both cases; the leftover is worked out in addition and not
  // taken from its heal.
  expect([holder.getCurrentHp(), releaser.getAnger(), releaser.getCurrentShield()]).toEqual([3000, anger, shield])
})

test('ticks land other buffs by chance, and after burning long enough', () => {
  const { holder, land, held, roll, checkAt } = testBuffs([
    { spanEffectList: joined(effect('rate_add_buff', { chance: 2500, buff: 201 }), effect('befire_total_time')) },
    { id: 201 },
    { id: 301 },
  ])
  holder.beFireSkillData = { burn: 101, time: 3000, longBurn: 301 }
  // One number for each tick. A chance of 2500 is missed by 0.26 at the landing and met by exactly
  // 0.25 at 1000.
  roll(0.26, 0.25, 0.9)
  land()
  expect(held()).toEqual([101])
  checkAt(1000)
  expect(held()).toEqual([101, 201])
  // The third tick, with the one at the landing counted, fills the burning time of 3000 and lands
  // 301.
  checkAt(2000)
  expect(held()).toEqual([101, 201, 301])
})

const angerOf =
  (anger: number): Step =>
  ({ holder }) =>
    holder.setCurrentAnger(anger)
/**
 * Lets the rows tell the two states apart: `phoenixDead` is enough for `remove_with_release`,
 * while the distance and default effects wait for `dead`.
 */
const releaserState =
  (state: number): Step =>
  ({ releaser }) =>
    releaser.setDeadState(state)
/**
 * The use count alone does not change the price: with 300 anger the skill can still be paid for
 * and the buff stays.
 */
const usedTwice: Step = ({ holder }) => Object.assign(holder.skillInfo!.getSkill(7)!, { useTimes: 2 })
/**
 * Makes the price depend on the use count. After two uses 999 anger is too little and 1000 is
 * enough.
 */
const costGrows: Step = ({ holder }) =>
  holder.getPropertys().processBuffOrSkillData([[S.skill_effect_sub_anger_by_skill_times, 2]])
/**
 * While the holder is using the skill the buff stays, even with no anger left.
 */
const usingIt: Step = ({ holder }) => Object.assign(holder, { currentUsingSkill: holder.skillInfo!.getSkill(7) })

// The holder has 500 anger, a summon and skill 7, which costs 300. The releaser stands 2 away.
// biome-ignore format: a table
eachCoded<[boolean, ...Step[]]>('effect_', [
  [effect('remove_with_release'),                    false],
  [effect('remove_with_release'),                    true,  releaserState(LifeState.phoenixDead)],
  [effect('remove_with_release'),                    true,  releaserLeaves],
  [effect('zero_call_monster_remove'),               false],
  [effect('zero_call_monster_remove'),               true,  ({ list }) => list.getObj(3)?.setDeadState(LifeState.dead)],
  [effect('over_enegy_remove', { anger: 600 }),      false, angerOf(599)],
  [effect('over_enegy_remove', { anger: 600 }),      true,  angerOf(600)],
  [effect('buff_zero_enegy_remove', { anger: 100 }), false, angerOf(101)],
  [effect('buff_zero_enegy_remove', { anger: 100 }), true,  angerOf(100)],
  [effect('dispose_by_distance', { distance: 200 }), false, releaserState(LifeState.phoenixDead)],
  [effect('dispose_by_distance', { distance: 200 }), true,  releaserState(LifeState.dead)],
  [effect('dispose_by_distance', { distance: 200 }), true,  ({ holder }) => holder.setPosition(0, 0, 0.5)],
  [effect('add_default_by_relsear_die'),             false, releaserState(LifeState.phoenixDead)],
  [effect('add_default_by_relsear_die'),             true,  releaserState(LifeState.dead)],
  [effect('remove_buff_by_condition', { skill: 7 }), false, angerOf(300), usedTwice],
  [effect('remove_buff_by_condition', { skill: 7 }), true,  angerOf(299)],
  [effect('remove_buff_by_condition', { skill: 7 }), false, angerOf(0), usingIt],
  [effect('remove_buff_by_condition', { skill: 7 }), true,  angerOf(999), usedTwice, costGrows],
  [effect('remove_buff_by_condition', { skill: 7 }), false, angerOf(1000), usedTwice, costGrows],
  [effect('remove_buff_by_condition', { skill: 8 }), false, angerOf(0)],
])('%s ends the buff, with its end effects: %s (case %#)', ({ text: spanEffectList }, ends, ...steps) => {
  // `clear_shadow_count` acts only at the end, so the count shows whether the end effects ran and
  // not just whether the buff is gone.
  const battle = testBuffs([{ spanEffectList, effectList: effect('clear_shadow_count') }], {
    skills: [skillRow(7, { skillType: 2 }, { costAnger: 300 })],
    holder: { skills: [701] },
  })
  const { holder } = battle
  // The summon becomes fighter 3. It has to be there before the landing, or the effect that waits
  // for the last summon to go would end the buff at once.
  battle.add().setCaller(holder)
  holder.setCurrentAnger(500)
  holder.shadowTotalCount = 1
  battle.land()
  // The tick at the landing must not have ended the buff, so that an end at 1000 is due to the
  // steps.
  expect(battle.held()).toEqual([101])
  for (const step of steps) step(battle)
  battle.checkAt(1000)
  expect([battle.held(), holder.shadowTotalCount]).toEqual(ends ? [[], 0] : [[101], 1])
})

test('after the death of its releaser the holder keeps the computed properties, and the rest of the tick is skipped', () => {
  const { holder, releaser, land, checkAt } = testBuffs([
    {
      effectList: joined(effect('rt_attack_by_releaser', { rate: 1000 }), property('defence', 50)),
      spanEffectList: joined(effect('add_default_by_relsear_die'), effect('recover_anger_by_value', { anger: 10 })),
    },
  ])
  land()
  releaser.setDeadState(LifeState.dead)
  checkAt(1000)
  // The 600 attack computed from the releaser's 6000 stays, while the fixed 50 defence goes with
  // the buff. The 10 anger come from the tick at the landing; a full second tick would have made
  // them 20.
  expect([holder.getAttack(), holder.getDefence(), holder.getAnger()]).toEqual([1600, 400, 10])
})
