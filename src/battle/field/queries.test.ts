/*
 * Runs the target queries of the fighter list on one small battle and compares the ids they pick,
 * order included. A builder sets up the chooser and four foes anew for each case, so changes do
 * not carry over. Most queries are rows of a table, where fixed rolls stand in for chance. Two
 * further tests cover relations between fighters, which must first be set up, and the crowd point,
 * which is a place and not a fighter.
 */
import { expect, test } from 'vitest'
import { BuffState as B } from '#battle/buff/buffState'
import { idsOf, type TestFighter, testBattle } from '#testing/testBattle'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneObjList } from './sceneObjList'

/**
 * A role id, not a fighter id: fighter 4 has this role. Its defence of 20 is above the 10 of
 * fighter 3, so picking 4 shows that career 3 goes first.
 */
const BOSS_OF_CAREER_3 = 2
/**
 * The buff's group, which the queries take, not its id 102.
 */
const MARK = 1

/**
 * The chooser has id 1, stands at (0, 2) and faces right. Fighter 2 bears its mark, which also makes immune to control.
 *
 *   id  place  x   z   HP         attack  defence  fear
 *   2   1      1   2   500/1000   10      30       0
 *   3   2      0   4   300/400    40      10       5
 *   4   3      3   3   200/2000   30      20       9     a boss of career 3
 *   5   4     -2.5 2   900/900    20      40       0
 */
function field() {
  const battle = testBattle({
    roles: [{ id: BOSS_OF_CAREER_3, isBoss: true, career: 3 }],
    buffs: [{ id: 102, groupId: MARK, activeTotalTime: 1000, buffStateId: 1, specialStateList: '8' }],
    buffStates: [{ id: 1, states: `${B.controlled}` }],
  })
  // Ids follow the order of adding, so the chooser must come first and the foes in the order of
  // their array; the expected ids rest on this.
  const me = battle.add({ z: 2 })
  const foe = (current: number, fear: number, values: TestFighter) => {
    const fighter = battle.add({ isEnemy: true, ...values })
    // Current HP differs from the maximum so that ratio and value sort differently: fighter 2 has
    // 500/1000 = 0.5 and fighter 3 has 300/400 = 0.75, yet 3 has the lower value.
    fighter.setCurHp(current)
    fighter.setFear(fear, 10)
    return fighter
  }
  const foes = [
    foe(500, 0, { place: 1, x: 1, z: 2, hp: 1000, attack: 10, defence: 30, fight: 9 }),
    foe(300, 5, { place: 2, x: 0, z: 4, hp: 400, attack: 40, defence: 10 }),
    foe(200, 9, { place: 3, x: 3, z: 3, hp: 2000, attack: 30, defence: 20, role: BOSS_OF_CAREER_3 }),
    foe(900, 0, { place: 4, x: -2.5, z: 2, hp: 900, attack: 20, defence: 40 }),
  ]
  // Needs fighter 2 on the field, as it is named by id. The chooser is the giver, which the
  // queries by releaser depend on.
  battle.scene.buffController.addBuffToRole(me, 2, 102)
  return { ...battle, me, foes }
}

type Query = (q: SceneObjList, foes: RoleInfo[], me: RoleInfo) => RoleInfo | RoleInfo[] | number[] | null

// Two rows need arithmetic. On the X with angle 90 the four arms fall together in pairs, so 2 and
// 5 count each other twice and tie at 2; fighter 2 is nearer to 4 and wins. In the kill by levels,
// 2 has a rate of 5000, which 3000 plus 1000 a level reaches from level 2 on.
test.each<[string, Query, number[]]>([
  ['nearest', (q, foes, me) => q.getNearestObjFunc(foes, me), [2]],
  ['nearest of none', (q, _foes, me) => q.getNearestObjFunc([], me), []],
  ['farthest', (q, foes, me) => q.getFarestObjFunc(foes, me), [4]],
  ['nearest that can be controlled', (q, foes, me) => q.getNearestNoAntiSwimObj(foes, me), [3]],
  ['least defence, career 3 first', (q, foes) => q.getleastDefenceTarget(foes), [4]],
  ['least defence', (q, foes) => q.getleastDefenceTarget(q.filterListByObjId(foes, 4)), [3]],
  ['mirror point, the immune last', (q, foes) => q.getSelSymmetricNoControlObj(foes.slice(0, 3), foes[3]), [4]],
  ['the last that is level', (q, foes, me) => q.getLeastAngleTarget(foes, me), [5]],
  ['least slope', (q, foes, me) => q.getLeastAngleTarget(foes.slice(1, 3), me), [4]],
  ['no slope at all', (q, foes, me) => q.getLeastAngleTarget([foes[1]], me), [3]],
  ['highest base attack', (q, foes) => q.getBaseHighestAttack(foes), [3]],
  ['highest attacks', (q, foes) => q.getHighestAttackList(foes, 2), [3, 4]],
  ['lowest HP ratios', (q, foes) => q.getAllLeasetHpList(foes, 9), [4, 2, 3, 5]],
  ['lowest HP', (q, foes) => q.getLeasetHpValueList(foes, 2), [4, 3]],
  ['highest HP', (q, foes) => q.getMaxsetHpValueList(foes, 2), [5, 2]],
  ['highest power, equals in order', (q, foes) => q.getHighestFightList(foes, 3), [2, 3, 4]],
  ['two nearest', (q, foes, me) => q.getNearestObjFuncByCount(foes, me, 2), [2, 3]],
  ['two farthest', (q, foes, me) => q.getFarestObjFuncByCount(foes, me, 2), [4, 5]],
  ['nearest, the marked last', (q, foes, me) => q.getNobuffAndNearestObjsByCount(foes, me, MARK, 4), [3, 5, 4, 2]],
  ['weakest, the marked last', (q, foes) => q.getLeasetHpPrecedenceNoBuff(foes, 4, MARK), [4, 3, 5, 2]],
  // The rolls are 0.99, 0, 0.5.
  ['at random', (q, foes) => q.getRandomObjFunc(foes, 3), [5, 2, 4]],
  ['one less than a count of 1 to 1', (q, foes) => q.getListByRandomCount(foes, 1, 1), []],
  ['one less than a count of 2 to 3', (q, foes) => q.getListByRandomCount(foes, 2, 3), [2, 4]],
  ['fear from 5 up', (q, foes) => q.getListRandomByFear(foes, 0, 5, 0, 0, 9), [3, 4]],
  ['one with fear up to 5', (q, foes) => q.getListRandomByFear(foes, 1, 5, 1, 3, 1), [5]],
  ['fear, not the exact count', (q, foes) => q.getListRandomByFear(foes, 0, 5, 1, 3, 9), []],
  ['fear, the forbidden count', (q, foes) => q.getListRandomByFear(foes, 0, 5, 2, 2, 9), []],
  ['circle with its rim', (q, foes, me) => q.getInCircleObjList(foes, me, 2), [2, 3]],
  [
    'sector of 180 with its edge and origin',
    (q, foes, me) => q.getInSectorHorizontalObjList([me, ...foes], me, 9, 180),
    [1, 2, 3, 4],
  ],
  ['narrower sector', (q, foes, me) => q.getInSectorHorizontalObjList([me, ...foes], me, 9, 179), [2, 4]],
  ['sector toward a fighter', (q, foes, me) => q.getInSectorObjList(foes, me, foes[1], 9, 150), [3, 4]],
  ['sector behind', (q, foes, me) => q.getInSectorBehindHorizontalObjList(foes, me, 90, 9), [5]],
  ['rectangle with its edges', (q, foes, me) => q.getInRectObjList(foes, me, foes[0], 3, 2), [2, 4]],
  ['rectangle aimed at its origin runs to smaller z', (q, foes, me) => q.getInRectObjList([me], foes[1], foes[1], 2, 1), [1]],
  ['rectangle from just behind', (q, foes, me) => q.getInRectObjListByDir(foes, me, foes[2], 3, 4), [2, 3]],
  ['rectangle from just in front', (q, foes, me) => q.getInHorizalRectByDirObjList(foes, me, 3, 4), [2, 4]],
  ['strip through a fighter', (q, foes, me) => q.getListByInsideRectByMain([me, ...foes], foes[0], 90, 4, 1), [2, 1, 5]],
  ['box', (q, foes, me) => q.getTargetRectObjList(foes, me, 5, 2), [2, 5]],
  ['far half', (q, foes, me) => q.getEnemySquareTargetList(foes, me), [2, 4]],
  ['most on an X, then nearest', (q, foes) => q.getMaxCountByXObj(foes, 90, 4, 1, foes[2]), [2]],
  ['bosses', (q, foes) => q.getAllSelListAndBoss(foes, true), [4]],
  ['controllable', (q, foes) => q.getNoControlList(foes), [3, 4, 5]],
  ['marked by the chooser', (q, foes, me) => q.getObjHasBuffByReleaser(foes, me, MARK, 9), [2]],
  ['marked by another', (q, foes) => q.getObjHasBuffByReleaser(foes, foes[1], MARK, 9), []],
  ['front row of two', (q, foes) => q.getFrontLiveCountList(foes, 2), [2, 3]],
  ['front row of another count', (q, foes) => q.getFrontLiveCountList(foes, 1), []],
  ['two stand in front', (q, foes, me) => q.getNoTwoFrontLiveList(me, foes, 2), []],
  ['one stands in front', (q, foes, me) => q.getNoTwoFrontLiveList(me, foes.slice(1), 2), [4, 5]],
  ['a kill by the levels of a state', (q, foes, me) => q.getCanKillObject(foes, me, 3000, 8, 1000, 9, false), [2]],
  ['no kill of the marked', (q, foes, me) => q.getCanKillObject(foes, me, 8000, 8, 0, MARK, false), [3]],
  ['no kill above the threshold', (q, foes, me) => q.getCanKillObject(foes, me, 999, 8, 0, 9, true), []],
])('%s', (_name, query, ids) => {
  const { list, foes, me, roll } = field()
  // Each roll picks an index among those left: 0.99 of four takes 5, 0 of three takes 2, 0.5 of
  // two takes 4. A random count uses up the first roll, so its picks start with 0.
  roll(0.99, 0, 0.5)
  // Brings every result to a flat list: a single fighter becomes a list of one, and null an empty
  // list.
  const picked = [query(list, foes, me) ?? []].flat()
  expect(picked.map(pick => (typeof pick === 'number' ? pick : pick.objId))).toEqual(ids)
})

test('a follower takes the target of the one it follows; a summon finds its summoner and the target of its call', () => {
  const { list, foes, me, add } = field()
  const mate = add()
  me.followerId = mate.objId
  // The followed fighter has no main target yet, so the choice falls back to the nearest living
  // foe.
  expect(list.getFollowerTargetFirst(foes, me)?.objId).toBe(2)
  mate.mainTargetId = 4
  expect(list.getFollowerTargetFirst(foes, me)?.objId).toBe(4)
  mate.setCaller(me)
  mate.callerByTargetId = 3
  // Read after the mate was added, since the list replaces its array on a change; the summon must
  // be in the list that is passed.
  const fighters = list.getAllList()
  expect([list.getAllCallMonsterByInfo(fighters, me), list.getCallerByTargetList(fighters, mate)].map(idsOf)).toEqual([[6], [3]])
})

test('the crowd point covers the most fighters, or is the first one', () => {
  const { list, foes } = field()
  // No two foes are closer than the square root of 5, about 2.24, so a circle of radius 1 covers
  // only one.
  expect(list.getMostCrowdedEnemyPoint(foes, 1)).toEqual({ x: 1, y: 2 })
  // Fighters 2, 3 and 4 form a right triangle whose longest side is about 3.16, so a radius of
  // 1.59 would hold them. Fighter 5 is 3.5 from 2, more than the diameter of 3.4. The covered ids
  // are compared because more than one centre would do.
  const point = list.getMostCrowdedEnemyPoint(foes, 1.7)!
  expect(idsOf(foes.filter(({ position }) => Math.hypot(position.x - point.x, position.z - point.y) <= 1.7))).toEqual([2, 3, 4])
})
