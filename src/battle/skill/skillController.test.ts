/*
 * Checks when the phases of a skill use fire, what bullets and breaks do to them, and what a use
 * gives its fighter. Most cases build a small battle through `duel`, start a use, run the clock in
 * steps of 5 ms and compare a log of applied phases with the expected lines. The log comes from a
 * spy that still runs the real effect, so the battle goes on as usual. Cases that need linked
 * skills, area objects or elf skills set up a battle of their own.
 */
import { describe, expect, it, vi } from 'vitest'
import { BuffState as B } from '#battle/buff/buffState'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType } from '#config/eventType.table'
import { born, effect, phases, targetRule, targets } from '#testing/battleCodes'
import { skillRow, type TestFighter, testBattle } from '#testing/testBattle'
import { cast, controllerOf, giveBuff, skillOf, stateBuff, stateRows } from '#testing/testSkills'
import { GATE_BATTLE, REPLAY_BATTLE } from '../battleSettings'
import { SkillController } from './skillController'

type Level = Parameters<typeof skillRow>[1]

/** Skill 1 takes all enemies, who stand 3 and 6 away (ids 2 and 3); skill 2 takes nobody. */
function duel(level: Level, fighter: TestFighter = {}, row: Parameters<typeof skillRow>[2] = {}) {
  // The distances set the flight times: a bullet of speed 1200 needs 250 ms for the 3 units to
  // enemy 2 and 500 ms for the 6 units to enemy 3.
  const battle = testBattle({
    skills: [skillRow(1, { ...targets('enemy'), ...level }, row), skillRow(2, {})],
    ...stateRows([B.noAttackAnger]),
  })
  const user = battle.add({ x: -3, skills: [101, 201], ...fighter })
  const enemies = [0, 3].map(x => battle.add({ isEnemy: true, x }))
  const controller = controllerOf(user)
  /** Time, phase, target ids and the first-target flag of each application of skill 1. */
  const applied: string[] = []
  // The real method is taken from the prototype, because the spy replaces it on the controller.
  // Each application is logged before its effects run.
  const apply = SkillController.prototype.doSkillEffect
  vi.spyOn(controller, 'doSkillEffect').mockImplementation((...args) => {
    const [skill, phase, targets, , , doOnce] = args
    const ids = targets.map(target => target.objId)
    // Reads like '250 #0 [2] first': at 250 ms phase 0 reached fighter 2 with `doOnce` set. Empty
    // brackets mean that it was applied to nobody.
    if (skill.id === 1) applied.push(`${battle.scene.battleTimeSec} #${phase} [${ids}]${doOnce ? ' first' : ''}`)
    apply.apply(controller, args)
  })
  const start = (id = 1) => controller.useSkill(enemies[0].objId, skillOf(user, id))
  return { ...battle, user, enemies, controller, applied, start, run: (time: number) => battle.run(time, 5) }
}

/** No enemy stands so near. */
const NOBODY = targets('enemy', targetRule('self_radiu', { radius: 1 }))
const THREE_PHASES = { attackTimes: 3, attackDelay: '0|500|1000' }
/**
 * Gives a time factor of one half, so delays of 500 and 1000 come out as 250 and 500.
 */
const HALF_TIME = { rapid: 150 }
/**
 * `parseInt` stops at the first space and so keeps just the time of a line.
 */
const times = (applied: string[]) => applied.map(line => Number.parseInt(line, 10))

describe('the phases of a use', () => {
  // In the last case the third phase has no delay in the list. It keeps the due time of the
  // second, 200, and fires in the same tick.
  it.each<[string, Level, TestFighter, number[], boolean?]>([
    ['follow the rapid factor', THREE_PHASES, HALF_TIME, [0, 250, 500]],
    ['of an ultimate do not', { ...THREE_PHASES, skillType: 2 }, HALF_TIME, [0, 500, 1000]],
    ['of a skill that ignores it do not', THREE_PHASES, HALF_TIME, [0, 500, 1000], true],
    ['with equal delays fire together', { attackTimes: 2, attackDelay: '300|300' }, {}, [300, 300]],
    ['without a delay of their own fire with the one before', { attackTimes: 3, attackDelay: '0|200' }, {}, [0, 200, 200]],
  ])('%s', (_what, level, fighter, expected, isNotCalcRush = false) => {
    const { start, run, applied, user } = duel(level, fighter, { isNotCalcRush })
    start()
    expect(user.currentUsingSkill?.id).toBe(1)
    run(2000)
    expect(times(applied)).toEqual(expected)
    expect(user.currentUsingSkill).toBeNull()
  })

  // Bullet flights shrink with the rapid factor, from 250 to 125, while the fixed delay stays at
  // 300. Bullets that fall due together apply in target order, fixed delays in reverse, yet
  // `first` stays with the first target. Without targets a bullet phase applies nothing, but an
  // undelayed phase is still applied once, to an empty list.
  it.each<[string, Level, TestFighter, string[]]>([
    ['a bullet', { bulletDelay: '1200' }, {}, ['250 #0 [2] first', '500 #0 [3]']],
    ['a rapid bullet', { bulletDelay: '1200' }, HALF_TIME, ['125 #0 [2] first', '250 #0 [3]']],
    ['bullets that land together', { bulletDelay: '900000' }, {}, ['5 #0 [2] first', '5 #0 [3]']],
    ['a fixed delay', { fixDelay: '300' }, HALF_TIME, ['300 #0 [3]', '300 #0 [2] first']],
    ['a bullet and no target', { bulletDelay: '1200', ...NOBODY }, {}, []],
    ['no delay and no target', NOBODY, {}, ['0 #0 [] first']],
  ])('apply with %s', (_what, level, fighter, expected) => {
    const { start, run, applied } = duel(level, fighter)
    start()
    run(1000)
    expect(applied).toEqual(expected)
  })

  // The second use at 100 ms cancels the phases at 500 and 1000. Both bullets of phase 0 still
  // land; the one for fighter 3, which was removed, applies to an empty list.
  it('end when another use starts, but bullets in flight land, also on a target that has left', () => {
    const { start, run, applied, list } = duel({ ...THREE_PHASES, bulletDelay: '1200|1200|1200' })
    start()
    run(100)
    start(2)
    list.removeObj(3)
    run(2000)
    expect(applied).toEqual(['250 #0 [2] first', '500 #0 []'])
  })

  // After the stop the phase at 500 never fires, but the bullet due at 250 lands. The reset at 300
  // then drops the one due at 500.
  it('stop with the fighter, and a reset drops its bullets too', () => {
    const { start, run, applied, controller } = duel({ ...THREE_PHASES, bulletDelay: '1200' })
    start()
    controller.stop()
    run(300)
    controller.reset()
    run(2000)
    expect(applied).toEqual(['250 #0 [2] first'])
  })

  // With `isBehitBullet` nothing is shown at the start; the phase at 100 ms shows the attack once
  // for each enemy.
  it('show the attack at the start, or once for each target of a bullet that waits for its phase', () => {
    const shown = (isBehitBullet: boolean) => {
      const { start, run, seen } = duel({ bulletDelay: '1200', attackDelay: '100', isBehitBullet })
      start()
      const atStart = seen('attackAction').length
      run(100)
      return [atStart, seen('attackAction').map(([, target]) => target?.objId)]
    }
    expect(shown(false)).toEqual([1, [2]])
    expect(shown(true)).toEqual([0, [2, 3]])
  })

  // Each enemy takes two rolls, in order. Against chances of 5000 and 2000 the rolls 0.5 and 0.2
  // both pass, so enemy 2 gets both elements; of 0.1 and 0.3 only the first does. The leading null
  // is the attack shown at the start, which has no bullets.
  it('draw element bullets for each target', () => {
    const { start, roll, seen, enemies } = duel({
      bulletDelay: '1200',
      skillEffect: phases(effect('creat_effect_by_random', { elements: [1, 5000, 801, 2, 2000, 802] })),
    })
    roll(0.5, 0.2, 0.1, 0.3)
    start()
    expect(enemies.map(enemy => enemy.createElementBallFlags)).toEqual([[1, 2], [1]])
    expect(seen('attackAction').map(([, , , , bullets]) => bullets)).toEqual([null, [801, 802], [801]])
  })

  // The phase of skill 1 at 50 ms would add 1000, so the sums show that it never fires once skill
  // 2 has taken over. Skill 2 adds 1 at 100 ms and 10 at 200.
  it('of a skill that one of them starts on the same controller keep their own times', () => {
    const { add, run } = testBattle({
      skills: [
        skillRow(1, {
          attackTimes: 2,
          attackDelay: '0|50',
          skillEffect: phases(effect('flash_link_skill', { skill: 2 }), effect('add_time_to_buff', { time: 1000 })),
        }),
        skillRow(2, {
          attackTimes: 2,
          attackDelay: '100|200',
          skillEffect: phases(effect('add_time_to_buff', { time: 1 }), effect('add_time_to_buff', { time: 10 })),
        }),
      ],
    })
    const user = add({ skills: [101, 201] })
    user.stateController.doAttack(skillOf(user, 1))
    run(150)
    expect(user.extraAcruedClockTime).toBe(1)
    run(150)
    expect(user.extraAcruedClockTime).toBe(11)
  })
})

// The break window of 400 is halved to 200 and excludes its end: a break at 195 ends the use after
// one phase, one at 200 leaves all three. Only an ended use clears `hardStraightTime`, but each
// break is announced.
describe('a break', () => {
  it.each([
    ['inside the window ends the use', 195, false, true],
    ['after the window only resets what is shown', 200, false, false],
    ['by force always ends it', 200, true, true],
  ])('%s', (_what, at, force, ends) => {
    const { start, run, applied, controller, user, seen } = duel({ ...THREE_PHASES, canBreakTime: 400 }, HALF_TIME)
    start()
    user.hardStraightTime = 900
    run(at)
    controller.beBreakSkill(force)
    run(2000)
    expect([applied.length, user.hardStraightTime]).toEqual(ends ? [1, 0] : [3, 900])
    expect(seen('skillBroken')).toHaveLength(1)
  })

  // The break comes before the clock has moved, so the fighter stays at -3; without it the move
  // takes it to -2.
  it('drops the move that the skill has not begun', () => {
    const x = (isBroken: boolean) => {
      const { start, run, controller, user } = duel({ moveAction: '300|3,100,100' })
      start()
      if (isBroken) controller.beBreakSkill()
      run(1000)
      return user.position.x
    }
    expect([x(false), x(true)]).toEqual([-2, -3])
  })

  // Exactly 300 ms is not enough, one more step is. With no use running the answer is true from
  // the outset.
  it('by an ultimate waits for more than its time', () => {
    const { start, run, controller } = duel({ ...THREE_PHASES, bigBreakTime: 300 })
    expect(controller.checkCanBebreakByBig()).toBe(true)
    start()
    run(300)
    expect(controller.checkCanBebreakByBig()).toBe(false)
    run(5)
    expect(controller.checkCanBebreakByBig()).toBe(true)
  })
})

describe('a use', () => {
  // The flights stay at 250 and 500 despite the halving factor, and no target is marked as first.
  // Without a bullet speed the attack is shown but nothing is applied.
  it.each([
    ['1200', ['250 #0 [2]', '500 #0 [3]']],
    ['', []],
  ])('by a tap acts only through its bullets (%s), which no rapid factor speeds', (bulletDelay, expected) => {
    const { controller, user, run, applied, seen } = duel({ bulletDelay }, HALF_TIME)
    controller.useSkillRightnow(2, skillOf(user, 1))
    run(1000)
    expect(applied).toEqual(expected)
    expect(seen('attackAction')).toHaveLength(1)
  })

  // (10 + 91) × 1.5 is 151.5, rounded down to 151. A skill that gives 0 itself yields nothing,
  // even though the fighter has 10 extra.
  it.each([
    [91, false, 151],
    [0, false, 0],
    [91, true, 0],
  ])('with a gain of %i (forbidden: %s) gives %i anger', (attackAddAnger, isForbidden, anger) => {
    const { start, user } = duel({ attackAddAnger }, { attackAnger: 10, attackAngerRate: 5000 })
    if (isForbidden) giveBuff(user, stateBuff(B.noAttackAnger))
    start()
    expect(user.getAnger()).toBe(anger)
  })

  // The caller, not the object, gets the 90 for the attack and then 1 from each phase: 91 before
  // the second phase, 92 after it. The object is gone as soon as its last phase has fired.
  it('by an area object acts for its caller, and ends an object that lives for one use', () => {
    const { add, run, scene } = testBattle({
      skills: [
        skillRow(1, { skillEffect: phases(effect('create_aoe', { aoe: 5 })) }),
        skillRow(2, {
          attackTimes: 2,
          attackDelay: '0|200',
          targetType: `1|${S.target_select_type_self}`,
          skillEffect: phases(effect('add_enegy_by_value', { anger: 1 })),
          attackAddAnger: 90,
          cd: 9000,
        }),
      ],
      aoes: [{ id: 5, bornParam: born('atCaller'), skillId: 201, isUseDead: true }],
    })
    const caller = add({ skills: [101] })
    cast(caller, 1)
    run(200)
    expect([caller.getAnger(), scene.sceneAoeList.getAoe(20000)?.templateId]).toEqual([91, 5])
    run(10)
    expect([caller.getAnger(), scene.sceneAoeList.getAoe(20000)]).toEqual([92, null])
  })

  it.each([
    [GATE_BATTLE, [2]],
    [REPLAY_BATTLE, []],
  ])('of an elf skill is announced, but not in a replay', (settings, expected) => {
    const { add, scene } = testBattle({ settings, skills: [skillRow(1, {}), skillRow(2, {})] })
    const carrier = add({ skills: [101, 201] })
    // Index 0 still marks an elf skill, since only null means that it is none.
    skillOf(carrier, 2).isElfIndex = 0
    const announced: number[] = []
    scene.on(EventType.Elf_Skill_Use_Main, scene, (skill: { id: number }) => announced.push(skill.id))
    cast(carrier, 1)
    cast(carrier, 2)
    expect(announced).toEqual(expected)
  })
})
