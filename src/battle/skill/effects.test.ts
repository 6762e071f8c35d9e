import { afterEach, describe, expect, it, vi } from 'vitest'
import * as attack from '#battle/damage/attack'
import * as actions from '#battle/damage/attackActions'
import { SceneConst } from '#config/battle/sceneConst.table'
import { skillRow, type TestFighter, testBattle } from '#testing/testBattle'
import { buffRow, buffsOf, cast, giveBuff, skillOf, stateBuff, stateRows } from '#testing/testSkills'

afterEach(() => vi.restoreAllMocks())

/**
 * Skill 1 has the given entries and takes the enemies `a` (the main target, 3 away) and `b`, who start at 4000 of 10000 HP.
 * Everybody holds skills 2 and 3, which do nothing. Attack 1000 at coefficient 1 against defence 200 deals 500.
 */
function field(entries: string, level: object = {}, fighter: TestFighter = {}) {
  const battle = testBattle({
    skills: [
      skillRow(1, { targetType: '1|4', targetArg: '1|22', skillEffect: `1|${entries}`, ...level }),
      skillRow(2, { cd: 9000, attackDis: 900 }),
      skillRow(3, { attackDis: 900 }),
      skillRow(4, { pasvType: '35,3' }, { activeType: 1 }),
      skillRow(5, { pasvType: '92,50,0' }, { activeType: 1 }),
      skillRow(6, { targetType: '1|4', targetArg: '1|22', skillEffect: '1|101,10000', cd: 9000 }),
    ],
    aoes: [{ id: 5, bornParam: '1', skillId: 601 }],
    ...stateRows([9, 36], ...[701, 702, 703].map(id => buffRow(id, { specialStateList: '4' })), buffRow(801), buffRow(901)),
  })
  const user = battle.add({ hp: 2000, skills: [101, 201, 301, 401, 501], ...fighter })
  const [a, b] = [3, 4].map(x => battle.add({ isEnemy: true, x, hp: 10000, defence: 200, attack: 300, skills: [201, 301] }))
  for (const enemy of [a, b]) enemy.setCurHp(4000)
  const hurt = vi.spyOn(attack, 'calculateHurt')
  return {
    ...battle,
    user,
    a,
    b,
    cast: () => cast(user, 1, a),
    /** Hits and coefficient of each damage calculation. */
    rolls: () => hurt.mock.calls.map(([, , , hits, coefficient]) => `${hits}x${Number(coefficient.toFixed(4))}`).join(' '),
    /** User, skill and aim of the skills that were started after skill 1, by the ids 1 (user), 2 (a) and 3 (b). */
    started: () =>
      battle
        .seen('attackAction')
        .slice(1)
        .map(([attacker, target, skill]) => `${attacker.objId}:${skill.id}>${target?.objId ?? '-'}`)
        .join(' '),
  }
}

type Field = ReturnType<typeof field>
type Step = (f: Field) => unknown
type Case<T> = [entries: string, expected: T, before?: Step]

const carry = (fighter: Field['user'], ...entries: number[][]) => fighter.getPropertys().processBuffOrSkillData(entries)
const setUser =
  (values: Partial<Field['user']>): Step =>
  f =>
    Object.assign(f.user, values)
const dodge: Step = f => carry(f.a, [254])
const sureCrit: Step = f => carry(f.user, [5, 10000])

/** Casts each case once and compares what `read` sees. */
function table<T>(title: string, read: (f: Field) => T, cases: Case<T>[]): void {
  it.each(cases)(`${title}: %s gives %j`, (entries, expected, before) => {
    const f = field(entries)
    before?.(f)
    f.cast()
    expect(read(f)).toEqual(expected)
  })
}

describe('effect codes', () => {
  table('hits and coefficient', f => f.rolls(), [
    ['101,15000|227,1,2000|227,2,9000', '1x1.7 1x1.7'],
    ['101,10000|189', '3x1 3x1', setUser({ shadowTotalCount: 2 })],
    ['189|101,10000', '1x1 1x1', setUser({ shadowTotalCount: 2 })],
    ['101,10000|188,2,3|188,2,3|189', '4x1 4x1'],
    ['101,10000|226,2,500|226,1,9000', '1x1.05 1x1.05'],
    ['253,200,1000,9000', '1x0.2 1x0.2'],
    ['253,100,1000,2500', '1x0.25 1x0.25'],
    ['101,10000|230,1000', '1x1.2 1x1.2', f => Object.assign(f.a, { createElementBallFlags: [1, 2] })],
    ['101,10000|247,100', '1x1.1 1x1.4', f => [f.a.setFear(10, 100), f.b.setFear(30, 100)]],
    ['101,10000', '1x1', f => f.a.setDeadState(3)],
    ['227,1,1000|101,10000|227,1,5000', '1x1.1', f => [f.add(), giveBuff(f.user, stateBuff(9))]],
    ['132,1000|102', ''],
  ])

  table('HP of user and target', f => [f.user.getCurrentHp(), f.a.getCurrentHp()], [
    ['101,10000', [2000, 3500]],
    ['2,2000|101,10000', [2000, 1750]],
    ['101,10000|215,2500,40000', [1500, 1750]],
    ['130,1000', [2000, 4600]],
    ['131,1000', [2000, 4100]],
    ['132,1000', [2000, 5000]],
    ['133,1000', [2000, 4200]],
    ['175,5000|175,5000', [2000, 4300], setUser({ lastTotalTargetHurt: -600 })],
    ['221', [2000, 0]],
    ['101,10000', [1100, 3500], f => [f.user.setCurHp(1000), carry(f.user, [10, 1000])]],
    ['101,10000|195,8,1000', [1100, 3500], f => [f.user.setCurHp(1000), giveBuff(f.a, 801)]],
  ])

  const angry =
    (user: number, a: number, b: number): Step =>
    f => [f.user.setCurrentAnger(user), f.a.setCurrentAnger(a), f.b.setCurrentAnger(b)]
  table('anger', f => [f.user, f.a, f.b].map(one => one.getAnger()), [
    ['145,-100', [0, 0, 200], angry(0, 50, 300)],
    ['146,5000', [0, 151, 0], angry(0, 101, 0)],
    ['199,200', [100, 1000, 1000], angry(1000, 900, 300)],
    ['144,100', [130, 0, 200], angry(0, 30, 300)],
    ['101,10000|144,100,3000', [100, 200, 300], angry(0, 300, 300)],
    ['101,10000|144,100', [100, 300, 200], f => [angry(0, 300, 300)(f), dodge(f)]],
  ])

  const marked: Step = f => [giveBuff(f.a, 701), giveBuff(f.b, 702), giveBuff(f.user, 701)]
  table('buffs of user and targets', f => [f.user, f.a, f.b].map(one => buffsOf(one).join('+')).join(), [
    ['101,10000|104,801,10000,0,0|104,901,10000,0,1', ',,801', dodge],
    ['104,801,10000|104,901,10000,0,7|104,5,10000', ',,801', dodge],
    ['104,801,5000', ',801,', f => f.roll(0, 0.5, 0, 0.51)],
    ['107,801,10000|183,3,901,8', '801,,'],
    ['183,2,901,7', '701+901,701,702', marked],
    ['183,3,901,7', ',701,702', marked],
    ['162,7', '701,,', marked],
    ['177,7', '701,,701', marked],
    ['219,701,2', ',702,702'],
    ['193,701', ',703,703', setUser({ shadowTotalCount: 2 })],
    ['202,4,2,801,901,10000,0', '701,701+801,702+901', marked],
    ['202,4,2,801,901,10000,1', '701,701,702', marked],
    [
      '229,2,801',
      ',,801',
      f => [Object.assign(f.a, { createElementBallFlags: [1] }), Object.assign(f.b, { createElementBallFlags: [2] })],
    ],
    ['101,10000|105,801,10000,0,0|255,701', '702,801,801', sureCrit],
    ['101,10000|105,801,10000,0,0|255,701', ',,'],
    ['101,10000|196,801,0,0,0,0', ',801,801'],
    ['101,10000', '801+901,,', f => [carry(f.a, [196, 801, 0, 0, 10000, 901]), giveBuff(f.user, 801, f.a)]],
    ['101,10000', '801,,', f => [carry(f.a, [196, 801, 0, 0, 10000, 901]), giveBuff(f.user, 801, f.b)]],
  ])

  const inState: Step = f => f.user.specailStateList.push(6)
  table('skills started', f => f.started(), [
    ['141,2', '1:2>2'],
    ['141,2', '', f => f.a.setDeadState(2)],
    ['142,3', '1:3>-'],
    ['222,3', '1:3>2 1:3>3'],
    ['187,3,1', '2:3>- 3:3>-'],
    ['187,3,0,1', '2:3>2 3:3>2'],
    ['187,3,0,2', '2:3>1 3:3>1'],
    ['141,9|142,9|222,9|187,9,1|187,9,0,1|191,0,9,9', ''],
    ['191,6,2,3', '1:3>1'],
    ['191,0,2,3', '1:2>1'],
    ['185,1,6|191,6,2,3', '1:2>1'],
    ['185,1,6|185,0,6|191,6,2,3', '1:3>1', inState],
    ['192,8,6,2,3', '1:3>1', inState],
    ['192,8,0,2,3', '1:2>1', f => giveBuff(f.user, 801)],
    ['192,0,6,2,3', '1:2>1', inState],
    ['249,10000,50', '1:5>3', f => [f.a.setFear(0, 49), f.b.setFear(0, 50)]],
  ])

  const used: Step = f => {
    for (const one of [f.user, f.a]) Object.assign(skillOf(one, 2), { useTimes: 3, lastUseTime: 0 })
  }
  table(
    'cool-downs of user and target, and uses',
    f => [skillOf(f.user, 2).getLeftCD(), skillOf(f.a, 2).getLeftCD(), skillOf(f.a, 2).useTimes],
    [
      ['154,2,0', [9000, 0, 3], used],
      ['154,2,12000', [9000, 12000, 3], used],
      ['233', [9000, 9000, 0], used],
      ['238,2,7', [9000, 9000, 7], used],
      ['101,10000|109,2', [0, 9000, 3], f => [used(f), sureCrit(f)]],
    ],
  )

  const afraid: Step = f => [f.a.setFear(10, 100), f.b.setFear(50, 100)]
  table('fear', f => [f.a.getFear(), f.b.getFear()], [
    ['246,5000|249,10000,-30', [0, 20], afraid],
    ['246,5000|249,10000,40', [70, 100], afraid],
    ['249,5000,40', [10, 90], f => [afraid(f), f.roll(0, 0, 0.6, 0.5)]],
    ['249,10000,40|250,25,0,0', [25, 25], afraid],
  ])

  it('leave marks for the AI and for later phases', () => {
    const f = field('171,100|171,50|243,70|217|248|252,1,2,3|213,5000')
    f.cast()
    expect(f.user).toMatchObject({
      extraAcruedClockTime: 150,
      acruedDisciplinaryTime: 70,
      startPlayTimeEffect: true,
      currentHitCount: 2,
    })
    expect(f.b.useFailBigSkillBy252).toEqual([1, { leastFear: 1, role: 2, skill: 3 }])
    expect([f.b.getAttack(), f.b.getDefence()]).toEqual([450, 300])
  })

  it('link exactly two twins, and drop the old link first', () => {
    const f = field('232,801,8')
    f.cast()
    expect([f.a, f.b].map(twin => [twin.szLinkNextInfo?.[0].objId, twin.buffInfo.getBuffByGroupId(8)?.releaserId])).toEqual([
      [3, 3],
      [2, 2],
    ])
    f.add({ isEnemy: true })
    f.cast()
    expect([f.user.shuangziLinkInfos, f.a.szLinkNextInfo, buffsOf(f.a), buffsOf(f.b)]).toEqual([null, null, [], []])
  })

  it('swap places with a target in combat', () => {
    const f = field('206')
    f.cast()
    f.a.setDeadState(3)
    f.cast()
    expect([f.user.position.x, f.a.position.x, f.seen('placesSwapped').length]).toEqual([3, 0, 1])
  })

  it('remove the own area object, and the user once the phase has struck', () => {
    const f = field('152,5|176|101,10000', { attackTimes: 2 })
    const aoes = f.scene.sceneAoeList
    for (const caller of [f.a, f.user]) aoes.callAoeByOutside(caller, [], 5)
    f.cast()
    expect([20000, 20001].map(id => aoes.getAoe(id) !== null)).toEqual([true, false])
    expect([f.list.getObj(1), f.a.getCurrentHp()]).toEqual([null, 3500])
  })

  it.each([
    [1, 71],
    [2, 72],
  ])('show a player of sex %i the effect %i', (sex, effectId) => {
    const f = field('899,0,71,2,72')
    f.scene.userSex = sex
    f.cast()
    expect(f.seen('specialEffect').map(([kind, group, , target]) => [kind, group[0], target?.objId])).toEqual([[5, effectId, 1]])
  })
})

describe('the hits of a phase', () => {
  it.each([
    ['132,1', 0],
    ['132,1|102', 2],
  ])('of %s are shown on %i targets', (entries, count) => {
    const f = field(entries)
    f.cast()
    expect(f.seen('behitAction')).toHaveLength(count)
  })

  it('give anger to the targets that they reach, but count misses too', () => {
    const f = field('101,10000', { behitAddAnger: 20 })
    const calm = f.add({ isEnemy: true, hp: 9000 })
    giveBuff(calm, stateBuff(36))
    dodge(f)
    carry(f.b, [26, 5], [31, 1000])
    f.cast()
    expect([f.a, f.b, calm].map(one => one.getAnger())).toEqual([0, 27, 0])
    expect(f.user.critCumulativeTimes).toBe(3)
  })

  it('set off first-hit reactions once in a use', () => {
    const f = field('101,100', { attackTimes: 3 })
    carry(f.a, [106, 701, 10000])
    carry(f.b, [108, 701, 10000])
    carry(f.user, [941, 801, 10000, 0])
    f.cast()
    expect([f.user, f.a, f.b].map(buffsOf)).toEqual([[701], [801], [701, 801]])
    f.cast()
    expect(buffsOf(f.user)).toEqual([702])
  })

  it('give the user its own buff once, however many bullets land', () => {
    const f = field('107,701,10000', { bulletDelay: '1000' })
    f.cast()
    f.run(1000)
    expect(buffsOf(f.user)).toEqual([701])
  })

  it('fire the crit passive at its count, and make the next hit a sure crit', () => {
    const f = field('101,100', { targetType: '1|0' })
    f.cast()
    f.user.maskCritAttack = true
    f.cast()
    expect(skillOf(f.user, 4).useTimes).toBe(0)
    f.user.maskCritAttack = true
    f.cast()
    expect([skillOf(f.user, 4).useTimes, f.user.critCumulativeTimes, f.user.maskCritAttack]).toEqual([1, 0, true])
  })

  it('carry a next-attack bonus into one later damage phase, and their own entries into none', () => {
    const skillEffect = '1|256,2,2000;2|102;3|101,10000;4|101,10000|111,100;5|101,10000'
    const f = field('', { attackTimes: 5, targetType: '1|0', skillEffect })
    f.cast()
    expect(f.seen('behitAction').flatMap(([, , , values]) => values.map(value => value.dhp))).toEqual([-2250, -600, -500])
  })

  it('of an area object heal its caller, a share at once and the rest at its end', () => {
    const f = field('147,5')
    f.user.setCurHp(1000)
    carry(f.user, [211, 2000, 3000])
    f.cast()
    f.run(10)
    expect([f.a.getCurrentHp(), f.user.getCurrentHp()]).toEqual([3500, 1060])
    f.scene.sceneAoeList.removeAoe(20000)
    expect(f.user.getCurrentHp()).toBe(1200)
  })

  it('of an area object meet the buffs of its caller', () => {
    const f = field('147,5')
    carry(f.a, [196, 801, 0, 0, 10000, 901])
    giveBuff(f.user, 801, f.a)
    f.cast()
    f.run(10)
    expect(buffsOf(f.user)).toEqual([801, 901])
  })

  it('of the leader give no anger, and leave its entries on it', () => {
    const f = field('101,10000|111,100', { behitAddAnger: 20 })
    f.user.objType = SceneConst.LEADER_TYPE
    f.cast()
    expect([f.a.getCurrentHp(), f.a.getAnger()]).toEqual([3400, 0])
    expect(f.user.getPropertys().getSpecialData(111, true)).toEqual([[111, 100]])
  })

  it('end when they take their own user from the field', () => {
    const f = field('101,10000|107,801,10000|256,2,1', { attackTimes: 2 })
    vi.spyOn(actions, 'processBehitAction').mockImplementationOnce(() => f.list.removeObj(1))
    f.user.stateController.doAttackByActive(skillOf(f.user, 1), null)
    expect([f.rolls(), buffsOf(f.user), f.user.nextAttackAddProp, f.user.critCumulativeTimes]).toEqual(['1x1', [], null, 0])
  })
})
