import { describe, expect, it } from 'vitest'
import { skillRow, type TestFighter, testBattle } from '#testing/testBattle'
import { cast } from '#testing/testSkills'

const WOLF = 7

function field(entry: string, propertys = '4,100', fighter: TestFighter = {}) {
  const battle = testBattle({
    roles: [{ id: WOLF, propertys }],
    skills: [skillRow(1, { targetType: '1|8', targetArg: '1|22', skillEffect: `1|${entry}` })],
  })
  const user = battle.add({ skills: [101], ...fighter })
  return { ...battle, user, wolves: () => battle.list.getAllList().filter(one => one.templateId === WOLF) }
}

describe('summons', () => {
  // The target stands at (3.8, 5.8). The draws give a depth offset of 0.5, negated by a second draw above a half.
  it.each<[entry: string, isEnemy: boolean, facing: number, sign: number, x: number, z: number]>([
    ['149,7,1,9,0,250,300', false, 1, 0, -2.5, 3],
    ['149,7,1,9,0,250,300', true, 1, 0, 2.5, 3],
    ['148,7,1,9,0,100', false, 1, 0.5, 4, 6],
    ['148,7,1,9,0,-100', false, -1, 0.6, 2.8, 5.3],
    ['151,7,1,9,0,-100', false, 1, 0.6, 2.8, 5.3],
    ['151,7,1,9,0,100', false, -1, 0.6, 4, 5.3],
    ['153,7,1,9', false, 1, 0, 3.8, 5.8],
  ])('of %s (enemy: %s, target facing %i) appear in their place', (entry, isEnemy, facing, sign, x, z) => {
    const { add, user, roll, wolves } = field(entry, undefined, { isEnemy })
    const target = add({ isEnemy: !isEnemy, x: 3.8, z: 5.8 })
    target.setTargetX(facing)
    roll(0.5, sign)
    cast(user, 1)
    expect(wolves()).toHaveLength(1)
    expect(wolves()[0]).toMatchObject({ position: { x, z }, isEnemy, callerId: user.objId, callerByTargetId: target.objId })
  })

  it('come for each target, push the oldest out, and end with their time', () => {
    const { add, user, run, wolves } = field('148,7,2,5,1000,100')
    cast(user, 1)
    expect(wolves()).toEqual([])
    for (const x of [1, 2]) add({ isEnemy: true, x })
    cast(user, 1)
    run(500)
    cast(user, 1)
    const ids = () => wolves().map(wolf => wolf.objId)
    expect(ids()).toEqual([7, 8, 9, 10, 11])
    run(700)
    expect(ids()).toEqual([8, 9, 10, 11])
  })

  it.each([
    ['900,0,5000', '2=501 4=500'],
    ['2,1000|900,0,5000', '2=1501 4=500'],
    ['900,0,5000|2,1000', '2=501 4=500 2=1000'],
    ['4,50|5001,2,5000|5002,3,5000', '4=50 5001=500.5 5002=0'],
  ])('with the property rows %s have %s', (rows, expected) => {
    const { add, user, wolves } = field('153,7,1,9', rows, { attack: 1001 })
    user.getPropertys().processBuffOrSkillData([[2, 9000]])
    add({ isEnemy: true })
    cast(user, 1)
    const list = wolves()[0].getPropertys().getBaseTotalList()
    expect(list.map(item => `${item.id}=${item.proValue}`).join(' ')).toBe(expected)
  })
})
