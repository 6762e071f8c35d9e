import { describe, expect, it } from 'vitest'
import { skillRow, testBattle } from '#testing/testBattle'
import { buffRow, cast, giveBuff, stateBuff, stateRows } from '#testing/testSkills'

const BOSS = 2
const PET = 3

/**
 * The user stands at (0, 3) and faces +x; the main target is `a`. Own side: user, mate and the summon pet.
 * Enemies, from the user: a 1 ahead, b 3 ahead (a boss), c 1 ahead and 2 aside, d 1.5 behind, and the summon imp 4 ahead, 3 aside.
 */
function field(type: number, rule: string, level: object = {}) {
  const battle = testBattle({
    roles: [{ id: BOSS, isBoss: true }, { id: PET }],
    // The phase waits, so that its targets can be asked for.
    skills: [skillRow(1, { targetType: `1|${type}`, targetArg: `1|${rule}`, attackDelay: '100', ...level })],
    ...stateRows([5, 9, 11, 15, 43], buffRow(701, { specialStateList: '4' })),
  })
  const { add } = battle
  const isEnemy = true
  const all = {
    user: add({ z: 3, skills: [101] }),
    mate: add({ x: -1, z: 3 }),
    pet: add({ x: -2, z: 3, role: PET }),
    a: add({ isEnemy, x: 1, z: 3, attack: 100, hp: 4000, fight: 30 }),
    b: add({ isEnemy, x: 3, z: 3, attack: 400, hp: 500, fight: 20, role: BOSS }),
    c: add({ isEnemy, x: 1, z: 5, attack: 300, hp: 3000, fight: 40 }),
    d: add({ isEnemy, x: -1.5, z: 3, attack: 200, hp: 2000, fight: 10 }),
    imp: add({ isEnemy, x: 4, z: 0, attack: 10, hp: 1500, role: PET }),
  }
  all.a.setCurHp(1000)
  all.d.setCurHp(1200)
  all.pet.setCaller(all.user)
  all.imp.setCaller(all.b)
  const controller = cast(all.user, 1, all.a)
  const names = new Map(Object.entries(all).map(([name, fighter]) => [fighter, name]))
  const select = () =>
    controller
      .doSelectTarget()
      .map(fighter => names.get(fighter))
      .join(' ')
  return { ...battle, ...all, select }
}

type Field = ReturnType<typeof field>
type Step = (f: Field) => unknown

const charm: Step = f => giveBuff(f.user, stateBuff(9))
const hide: Step = f => [giveBuff(f.mate, stateBuff(11)), giveBuff(f.b, stateBuff(5))]
const mainLeaves: Step = f => f.list.removeObj(f.a.objId)
const mainDies: Step = f => f.a.setDeadState(2)
const markMain: Step = f => giveBuff(f.a, 701, f.user)
const frighten: Step = f => [f.a.setFear(50, 100), f.c.setFear(30, 100)]

describe('target types', () => {
  it.each<[type: number, targets: string, step?: Step]>([
    [0, 'a'],
    [0, '', mainDies],
    [0, 'a', f => giveBuff(f.a, stateBuff(5))],
    [0, '', f => [giveBuff(f.a, stateBuff(5)), giveBuff(f.a, stateBuff(43), f.user)]],
    [1, 'mate pet'],
    [1, 'pet', hide],
    [2, 'user pet a c d imp', hide],
    [3, 'user'],
    [4, 'a c d imp', hide],
    [4, 'mate', charm],
    [6, 'user pet', hide],
    [7, 'mate'],
    [7, '', hide],
    [8, 'a c d', hide],
    [8, 'mate', charm],
    [9, 'b c d', hide],
    [9, 'user mate', charm],
    [11, 'a', f => [giveBuff(f.a, stateBuff(5)), giveBuff(f.a, stateBuff(43), f.user)]],
    [11, '', mainDies],
    [12, ''],
    [13, 'a b c d imp', hide],
    [13, 'mate', f => [charm(f), hide(f)]],
    [14, 'user mate pet', hide],
    [15, ''],
    [15, 'mate', f => f.user.setCaller(f.mate)],
    [16, 'pet a c d imp', hide],
    [17, 'a', mainDies],
    [17, '', mainLeaves],
    [18, ''],
    [18, 'c mate', f => f.user.skillInfo!.beforeFilterList.set(1, [f.c.objId, 77, f.mate.objId])],
    [19, 'mate', hide],
    [99, ''],
  ])('%i gives "%s"', (type, targets, step) => {
    const f = field(type, '22')
    step?.(f)
    expect(f.select()).toBe(targets)
  })

  it('leave the skills of a charmed fighter on its enemies', () => {
    const f = field(8, '22', { skillType: 1 })
    charm(f)
    expect(f.select()).toBe('a b c d')
  })
})

describe('target rules', () => {
  // The candidates are the enemies, unless a type is given.
  it.each<[rule: string, targets: string, step?: Step, type?: number]>([
    ['0,300,90', 'a b'],
    ['0,250,130', 'a c'],
    ['1,150', 'a d'],
    ['1,150', 'd', mainLeaves],
    ['2,200', 'a b c'],
    ['3,300,100', 'a b'],
    ['3,200,400', 'a c'],
    ['4,400,100', 'a b'],
    ['4,100,400', 'a c'],
    ['5,300,90', 'b', mainLeaves],
    ['5,300,90', 'd', f => f.user.setTargetX(-1)],
    ['6,300,100', 'a d'],
    ['10,400', 'a c'],
    ['10,100', 'a b', f => f.b.setPosition(2, 3)],
    ['20,2', 'b c'],
    ['21,2', 'imp a', f => f.roll(0.9, 0)],
    ['22', 'a b c d imp'],
    ['23,2', 'b a'],
    ['29,2', 'c a'],
    ['30', 'a b c imp'],
    ['35,290,100', 'a b'],
    ['39,2', 'a d'],
    ['40,7,2', 'd c', markMain],
    ['47', 'pet', undefined, 2],
    ['48,2', 'imp b'],
    ['49,90,150', 'd'],
    ['51,300,400', 'a c'],
    ['53', '', f => Object.assign(f.user, { followerId: f.mate.objId })],
    ['53', 'mate', f => [Object.assign(f.user, { followerId: f.mate.objId }), Object.assign(f.mate, { followerInDis: true })]],
    ['54,2', 'a d'],
    ['62,3', 'pet imp', undefined, 2],
    ['65,2', 'c imp'],
    ['67', 'a c d imp', f => giveBuff(f.b, stateBuff(15))],
    ['68,3,2,3', 'b c d'],
    ['68,3,1,2', ''],
    ['68,3,2,3', '', undefined, 7],
    ['69,7,1', 'c', f => [giveBuff(f.a, 701, f.mate), giveBuff(f.c, 701, f.user), giveBuff(f.d, 701, f.user)]],
    ['70,90,400,100', 'a b'],
    ['70,0,400,100', 'a c'],
    ['71,2,7', 'd b', markMain],
    ['72', 'c', f => [f.user.setCaller(f.mate), Object.assign(f.user, { callerByTargetId: f.c.objId })], 6],
    ['82,1,1', 'mate', undefined, 7],
    ['82,1,1', '', undefined, 1],
    ['82,1,0', '', undefined, 7],
    ['82,1,0', 'mate pet', undefined, 1],
    ['85,2,3', 'a b', f => f.roll(0.9, 0, 0)],
    ['87,0,30,1,2,5', 'a c', frighten],
    ['87,0,30,2,2,5', '', frighten],
    ['87,1,30,0,0,1', 'c', f => [frighten(f), f.roll(0.3)]],
    ['88', 'a b c', f => [Object.assign(f.user, { currentHitCount: 3 }), f.roll(0, 0, 0)]],
    ['91,1', 'b'],
    ['91,0', 'a c d imp'],
    ['92,2500,4,0,9,0', 'a'],
    ['92,2000,4,500,9,0', 'a', markMain],
    ['92,6000,4,0,7,0', 'd', markMain],
    ['92,10000,4,0,9,1', 'b'],
    ['999', ''],
    ...['0,900,360', '2,900', '3,900,900', '4,900,900', '10,900', '51,900,900', '70,0,900,900'].map(
      (rule): [string, string, Step] => [rule, '', mainLeaves],
    ),
  ])('%s gives "%s"', (rule, targets, step, type = 4) => {
    const f = field(type, rule)
    step?.(f)
    expect(f.select()).toBe(targets)
  })

  it('28 takes the first candidates in turn and steps over the dead', () => {
    const { select, add, b, d } = field(8, '28')
    expect([select(), select(), select(), select(), select()]).toEqual(['a', 'b', 'c', 'd', 'a'])
    add({ isEnemy: true })
    b.setDeadState(2)
    d.setDeadState(2)
    expect([select(), select(), select()]).toEqual(['c', '', ''])
  })
})
