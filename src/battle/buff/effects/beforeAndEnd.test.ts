/*
 * Checks the effects that run when a buff lands and when it ends, by playing small battles between
 * a holder and a releaser. A test describes its buffs as effect lists, lands them, moves the clock
 * and compares the state of the fighters before and after the end. A buff without an id of its own
 * is 101 and lasts 5000 ms; one that has to outlive it gets 9000. Fighters are numbered in the
 * order they join, with the holder as 1 and the releaser as 2.
 */
import { expect, test } from 'vitest'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { born, eachCoded, effect, joined, OF_HOLDER, OF_RELEASER, property } from '#testing/battleCodes'
import { passiveRow, testBuffs, usesOf } from '#testing/testBuffs'
import { doAngerAction } from '../../damage/anger'

// Base attack and defence are 3000 and 400 for the holder, 6000 and 900 for the releaser. Each has gained 2000 and 200 by a buff.
// biome-ignore format: a table
eachCoded('effect_', [
  // entries, added attack, defence, critical
  [effect('add_attack_property', { rate: 2000, from: OF_HOLDER, most: 0 }),    1000, 0,   0],
  [effect('add_attack_property', { rate: 2000, from: OF_HOLDER, most: 1000 }), 300,  0,   0],
  [effect('add_attack_property', { rate: 2000, from: OF_RELEASER }),           1600, 0,   0],
  [effect('add_defence_property', { rate: 3333, from: OF_HOLDER }),            0,    199, 0],
  [effect('add_defence_property', { rate: 5000, from: OF_RELEASER }),          0,    550, 0],
  [effect('get_property_in_base', { property: P.defence, rate: 25 }),          0,    2.25, 0],
  [effect('get_property_in_base', { property: P.dodgeRate, rate: 5000 }),      0,    0,   0],
  [joined(effect('rt_attack_by_releaser', { rate: 1000 }), effect('add_defence_property', { rate: 5000 })), 800,  300, 0],
  [effect('rt_crit_by_releaser', { rate: 4000 }),                              0,    0,   0.1],
  [effect('add_attack_by_gain', { rate: 5000, from: OF_HOLDER }),              1000, 0,   0],
  [effect('add_attack_by_gain', { rate: 5000, from: OF_RELEASER, most: 500 }), 150,  0,   0],
  [effect('add_defence_by_gain', { rate: 5000, from: OF_RELEASER }),           0,    100, 0],
])('%s adds attack %d, defence %d and critical %d while the buff lasts', ({ text: effectList }, attack, defence, critical) => {
  // Buff 201 supplies the gained 2000 attack and 200 defence. It outlasts the tested buff, so the
  // second check sees only the tested buff go. A `critical` of 2500 reads as 0.25, and at a rate
  // of 4000 it becomes an entry of 1000, which is the 0.1 in the table.
  const { holder, releaser, land, checkAt } = testBuffs(
    [{ effectList }, { id: 201, effectList: joined(property('attack', 2000), property('defence', 200)), activeTotalTime: 9000 }],
    { holder: { attack: 3000 }, releaser: { critical: 2500 } },
  )
  // 5000 and 600 are the holder's base plus its gain, so only the share of the tested buff is
  // left. With a cap of 1000 that share is 300, a tenth of the base attack of 3000 and not of
  // 5000.
  const added = () => [holder.getAttack() - 5000, holder.getDefence() - 600, holder.getPropertys().critical]
  // Both fighters need their gain before the tested buff lands, because the shares are read at
  // that moment: 20 % of the releaser's 8000 attack is 1600.
  land(201)
  land(201, releaser, releaser)
  land()
  expect(added()).toEqual([attack, defence, critical])
  checkAt(5000)
  expect(added()).toEqual([0, 0, 0])
})

test('nothing is read from, or done by, a releaser that has left', () => {
  const effectList = joined(
    effect('buff_add_buff', { buff: 201 }),
    effect('buff_end_add_buff', { buff: 201 }),
    effect('buff_call_aoe', { aoe: 1 }),
    effect('add_attack_property', { rate: 1000, from: OF_RELEASER }),
    effect('add_defence_property', { rate: 1000, from: OF_RELEASER }),
    effect('move_to_resear_can_break'),
    effect('get_property_in_base', { property: P.attack, rate: 1000 }),
    effect('rt_attack_by_releaser', { rate: 1000 }),
    effect('rt_crit_by_releaser', { rate: 1 }),
    effect('add_attack_by_gain', { rate: 1, from: OF_RELEASER }),
    effect('add_defence_by_gain', { rate: 1, from: OF_RELEASER }),
    effect('buff_add_use_skill', { skill: 7 }),
    effect('add_hp_to_releaser_by_buff', { time: 1, rate: 1 }),
    effect('add_anger_to_releaser_by_buff', { time: 1, rate: 1 }),
    effect('disappear_to_remove_buff', { group: 1, isOn: 1 }),
  )
  const { holder, rules, held, checkAt } = testBuffs([{ effectList }, { id: 201 }])
  // No fighter has the id 77, so looking up the releaser finds nobody, at the landing as well as
  // at the end.
  rules.addBuff(holder, rules.createBuff(101, 77, null))
  // The bare base values show that every computed entry was left out, and the holder has not set
  // off towards anyone.
  expect([holder.getAttack(), holder.getDefence(), holder.isWalking]).toEqual([1000, 400, false])
  checkAt(5000)
  // Buff 101 has run out, and the end effect that would land 201 had nobody to land it for.
  expect(held()).toEqual([])
})

test('a snapshot of the properties holds until another buff takes a new one', () => {
  const { holder, land } = testBuffs([
    { effectList: effect('add_attack_property', { rate: 1000, from: OF_HOLDER }) },
    { id: 201, effectList: property('attack', 1000) },
    { id: 301, effectList: effect('save_property') },
  ])
  // `land` has to return something truthy here, or its own result would stand in the list in place
  // of the attack.
  const attackAfter = (id: number) => land(id) && holder.getAttack()
  // The first landing stores 1000 attack and adds 100. Buff 201 raises the attack to 2100, but
  // landing 101 again still adds a tenth of the stored 1000. Buff 301 stores 2100, so the last
  // landing adds 210 in place of 100.
  expect([101, 201, 101, 301, 101].map(attackAfter)).toEqual([1100, 2100, 2100, 2100, 2210])
})

test('what a buff sets up on its holder is taken down at its end', () => {
  const { holder, land, checkAt } = testBuffs([
    {
      effectList: joined(
        effect('relsear_injury_obj', { rate: 1000 }),
        effect('add_skill_select_state', { state: 4 }),
        effect('add_hp_to_releaser', { rate: 2500 }),
        effect('disappear_to_remove_buff', { group: 9, isOn: 1 }),
        effect('share_anger_to_releaser', { rate: 3000 }),
        effect('share_anger_to_releaser', { rate: 3000 }),
        effect('add_skill_select_state', { state: 4 }),
        effect('clear_shadow_count'),
        effect('lock_current_hp', { rate: 4000 }),
        effect('figure_size_change', { size: 15000 }),
      ),
    },
    {
      id: 201,
      effectList: joined(effect('relsear_injury_obj', { rate: 2000 }), effect('disappear_to_remove_buff', { group: 8, isOn: 0 })),
      activeTotalTime: 9000,
    },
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
  // Set by hand, since the effect that clears the count acts only at the end. It must still be 3
  // after the landing.
  holder.shadowTotalCount = 3
  land(101)
  land(201)
  // The higher rate of 201 comes first although it landed second. State 4 and the anger share were
  // each given twice but are listed once, and 201 leaves the mark for the holder's death alone
  // because its `isOn` is 0. The lock brings current and total HP to 40 % of 10000.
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
  // Only 101 ends here. The injury entry of 201 must survive, which shows that the end takes out
  // its own entry and not the whole list.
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
  const { holder, land } = testBuffs([{ effectList: effect('lock_current_hp', { rate: 4000 }) }], {
    roles: [{ id: 2, isBoss: true }],
    holder: { role: 2 },
  })
  land()
  expect(holder.getTotalHp()).toBe(10000)
})

test('a fighter that died under an HP lock gets no HP back', () => {
  // The order of the entries matters: the first takes all of the 4000 HP that the lock allows, so
  // the holder is already dead when the second would lift the lock.
  const { holder, land, checkAt } = testBuffs([
    { effectList: joined(effect('buff_end_add_hp', { rate: -10000 }), effect('lock_current_hp', { rate: 4000 })) },
  ])
  land()
  checkAt(5000)
  expect([holder.getIsDead(), holder.getCurrentHp()]).toEqual([true, 0])
})

test('the releaser gets its share of the HP and anger gained within the window', () => {
  const { holder, releaser, land, at, checkAt } = testBuffs(
    [
      {
        effectList: joined(
          effect('add_hp_to_releaser_by_buff', { time: 2000, rate: 5000 }),
          effect('add_anger_to_releaser_by_buff', { time: 2000, rate: 2500 }),
        ),
      },
    ],
    {
      releaser: { beCure: 5000 },
    },
  )
  // Both fighters need room below their total HP, or the heals would not show.
  holder.setCurHp(1000)
  releaser.setCurHp(1000)
  at(1000)
  land()
  // The window opens at 1000 and lasts 2000 ms. A gain at 3000 is the last to count, and one at
  // 3001 comes too late.
  for (const time of [3000, 3001]) {
    at(time)
    holder.changeHp(601, holder)
    doAngerAction(holder, 202)
  }
  checkAt(6000)
  // Half of 601 rounds down to 300 and a quarter of 202 to 50. The releaser's `beCure` does not
  // raise the 300.
  expect([releaser.getCurrentHp(), releaser.getAnger()]).toEqual([1300, 50])
  expect([holder.addHpReleaserByBuff, holder.addAngerReleaserByBuff]).toEqual([null, null])
})

test('a pair of linked buffs ends together', () => {
  // Buff 101 gives 201 back to its own releaser, so each fighter holds a buff that the other has
  // given. The groups 2 and 1 point at the partner's buff.
  const { holder, releaser, rules, land, held } = testBuffs([
    { effectList: joined(effect('buff_add_buff', { buff: 201 }), effect('disappear_to_remove_buff', { group: 2, isOn: 1 })) },
    { id: 201, effectList: effect('disappear_to_remove_buff', { group: 1, isOn: 1 }) },
  ])
  land()
  expect([held(), held(releaser), releaser.buffInfo.getBuffList()[0].releaserId]).toEqual([[101], [201], holder.objId])
  // Removing 101 drops 201, whose own end effect aims at 101 again. The chain has to stop there
  // with both lists empty.
  rules.removeBuff(holder, holder.buffInfo.getBuffInfo(101))
  expect([held(), held(releaser)]).toEqual([[], []])
})

test.each([
  ['expires', [901], 1],
  ['is replaced', [201], 1],
  ['is replaced', [901, 201], 0],
])('a buff that %s leaves %j if notWhenReplaced is %i', (how, left, notWhenReplaced) => {
  // Buff 201 replaces 101 when it lands, which is the second way for 101 to end.
  const { land, held, checkAt } = testBuffs([
    { effectList: effect('buff_end_add_buff', { buff: 901, notWhenReplaced }) },
    { id: 201, replaceBuffList: '1' },
    { id: 901 },
  ])
  land()
  if (how === 'expires') checkAt(5000)
  else land(201)
  // Where both are held, 901 comes before 201: the end effects of the replaced buff have run
  // before the new one joins the list.
  expect(held()).toEqual(left)
})

test('an area object leaves with its buff, but not one that has since got its id', () => {
  const { releaser, scene, land, checkAt } = testBuffs([{ effectList: effect('buff_call_aoe', { aoe: 1 }) }], {
    aoes: [{ id: 1, bornParam: born('following') }],
  })
  const areas = scene.sceneAoeList
  land()
  expect([areas.getAoe(20000)?.callerId, areas.getAoe(20000)?.position.x]).toEqual([releaser.objId, 0])
  checkAt(5000)
  expect(areas.getAoe(20000)).toBeNull()
  // Clearing the list lets ids start over, so the next area object is number 20000 once more.
  areas.clearAll()
  land()
  areas.clearAll()
  // This area object has the id that the second buff remembers, but no link to that buff.
  areas.callAoeByOutside(releaser, null, 1, releaser)
  // The second buff landed at 5000, so it ends here.
  checkAt(10000)
  expect(areas.getAoe(20000)?.callerId).toBe(releaser.objId)
})

test('the holder walks to the releaser until the buff ends', () => {
  const { holder, land, run } = testBuffs(
    [{ effectList: joined(effect('move_to_resear_can_break'), effect('stop_move_to_resear')), activeTotalTime: 500 }],
    { releaser: { x: 0, z: 5 } },
  )
  land()
  // Runs well past the end at 500 ms. A holder that did not stop would be much nearer to the
  // releaser at z 5.
  run(2000)
  expect([holder.isWalking, holder.position.x]).toEqual([false, 0])
  expect(holder.position.z).toBeCloseTo(1.1, 1)
})

test('skills are used at the landing and the end, and the end changes HP', () => {
  // Both fighters have skill 7 and neither has skill 9, so the entries for 9 must pass without
  // effect.
  const { holder, releaser, land, checkAt } = testBuffs(
    [
      {
        effectList: joined(
          effect('buff_add_use_skill', { skill: 7 }),
          effect('buff_add_use_skill', { skill: 9 }),
          effect('use_passive_by_end', { skill: 7 }),
          effect('use_passive_by_end', { skill: 9 }),
          effect('buff_end_add_hp', { rate: -1500 }),
        ),
      },
    ],
    {
      skills: [passiveRow(7, `${S.passive_active_by_miss_times}`)],
      holder: { skills: [701] },
      releaser: { skills: [701] },
    },
  )
  land()
  // At the landing it is the releaser that uses the skill; at the end it is the holder.
  expect([usesOf(holder, 7), usesOf(releaser, 7)]).toEqual([0, 1])
  checkAt(5000)
  expect([usesOf(holder, 7), usesOf(releaser, 7), holder.getCurrentHp()]).toEqual([1, 1, 8500])
})

test("the end sends away the holder's own summons of one role", () => {
  const { holder, list, add, land, checkAt } = testBuffs([{ effectList: effect('buff_end_remove_monster', { role: 2 }) }], {
    roles: [{ id: 2 }],
  })
  // Fighters 3 to 6 each differ in one respect: 3 has the role but no caller, 4 has the role and
  // was called by the holder, 5 has another role, and 6 was called by 3. Only 4 may go.
  const mate = add({ role: 2 })
  add({ role: 2 }).setCaller(holder)
  add().setCaller(holder)
  add({ role: 2 }).setCaller(mate)
  land()
  checkAt(5000)
  expect(list.getAllList().map(fighter => fighter.objId)).toEqual([1, 2, 3, 5, 6])
})
