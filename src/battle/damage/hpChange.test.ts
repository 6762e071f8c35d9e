import { describe, expect, it } from 'vitest'
import { type Combatant, testCombat } from '#testing/testCombat'
import { REPLAY_BATTLE } from '../battleSettings'
import { stealLife } from './hpChange'

/** The target, its attacker and a team mate of the target, each with 10000 HP. */
function trio(target: Combatant, attacker: Combatant = {}, mate: Combatant = {}) {
  const combat = testCombat([target, { isEnemy: true, ...attacker }, mate].map(fighter => ({ hp: 10_000, ...fighter })))
  const [own, enemy, friend] = combat.fighters
  return { ...combat, own, enemy, friend, hurt: (amount = 1000) => own.changeHp(-amount, enemy) }
}

const MAGIC = { row: { magPhyType: 3 } }
const MATE = 2

describe('the defences against a damage of 1000', () => {
  // biome-ignore format: a table
  const cases: [name: string, target: Combatant, attacker: Combatant, shown: string, mateLoses?: number][] = [
    ['none',                        {}, {}, 'common -1000'],
    ['cannot lose HP',              { buffs: [{ states: '22' }] }, { entries: [[224, 10_000]] }, 'mianyi 0'],
    ['avoids physical damage',      { buffs: [{ states: '6' }] }, {}, 'mianyi 0'],
    ['but not magic',               { buffs: [{ states: '6' }] }, MAGIC, 'common -1000'],
    ['avoids magic',                { buffs: [{ states: '7' }] }, MAGIC, 'mianyi 0'],
    ['pierced by chance',           { buffs: [{ states: '6' }] }, { entries: [[224, 10_000]] }, 'common -1000'],
    ['pierced at low HP',           { hpNow: 3000, buffs: [{ states: '6' }] }, { entries: [[241, 3000]] }, 'common -1000'],
    ['ignores a marked enemy',      { entries: [[1058, 4, 1]] }, { buffs: [{ special: '4' }] }, 'mianyi 0'],
    ['but no marked team mate',     { entries: [[1058, 4, 1]] }, { isEnemy: false, buffs: [{ special: '4' }] }, 'common -1000'],
    ['limit at low HP',             { hpNow: 3000, entries: [[225, 3000, 1000, 400]] }, {}, 'common -400'],
    ['not for a small hit',         { hpNow: 3000, entries: [[225, 3000, 1001, 400]] }, {}, 'common -1000'],
    ['limit before the shield',     { entries: [[172, 600]], buffs: [{ shield: '922,200' }] }, {}, 'shield -200,common -400'],
    ['heavy hit ignored',           { hpNow: 2000, buffs: [{ effects: '1035,5000,2' }] }, {}, 'mianyi 0'],
    ['counted shield, small hit',   { buffs: [{ shield: '926,1,1' }] }, {}, 'common -1000'],
    ['shield takes all',            { buffs: [{ shield: '922,1000' }] }, {}, 'shield -1000'],
    ['translated',                  { buffs: [{ effects: '1024,3000', from: MATE }] }, {}, 'mianyi 0', 300],
    ['paid with anger',             { entries: [[234, 1000, 50, 500, 1000]] }, {}, 'mianyi 0'],
    ['too small for that',          { entries: [[234, 1001, 50, 500, 1000]] }, {}, 'common -1000'],
    ['all deferred but 1',          { entries: [[218, 10_000, 3000]] }, {}, 'common -1'],
    ['portion',                     { buffs: [{ effects: '1020,3000', from: MATE }] }, {}, 'common -700', 300],
    ['whole portion leaves 1',      { buffs: [{ effects: '1020,10000', from: MATE }] }, {}, 'common -1', 999],
    ['portion of what is not late', { entries: [[218, 5000, 1000]], buffs: [{ effects: '1020,2000', from: MATE }] }, {}, 'common -400', 100],
    ['link comes on top',           { buffs: [{ effects: '223,4000', from: MATE }] }, {}, 'common -1000', 400],
  ]
  it.each(cases)('%s', (...[, target, attacker, shown, mateLoses = 0]) => {
    const { own, friend, hurt, shownOn } = trio(target, attacker)
    const before = own.getCurrentHp()
    hurt()
    expect(shownOn(own).join()).toBe(shown)
    expect(before - own.getCurrentHp()).toBe(Number(shown.split('common -')[1] ?? 0))
    expect(friend.getNowLoseHp()).toBe(mateLoses)
  })

  it('keeps what a chance guard avoided, and gives its buff', () => {
    const { own, hurt, roll, groupsOn } = trio({ entries: [[1019, 5000, 3000, 101]] })
    roll(0.51, 0.5)
    expect([hurt(), hurt(), own.immunityByShieldValue, groupsOn(own)]).toEqual([-1000, -700, 300, [1]])
  })

  it.each([{ effects: '1035,1000,2' }, { shield: '926,2,5' }])('uses up %o with two heavy hits', buff => {
    const { own, hurt, groupsOn } = trio({ buffs: [buff] })
    expect([hurt(1001), hurt(1001), groupsOn(own), hurt(1001)]).toEqual([0, 0, [], -1001])
  })

  it('pays with anger once in its pause, up to its limit', () => {
    const { own, hurt, run } = trio({ anger: 1000, entries: [[234, 1000, 50, 200, 1000]] })
    expect([hurt(3000), own.getAnger(), hurt()]).toEqual([0, 850, -1000])
    run(1000)
    expect([hurt(8000), own.getAnger()]).toEqual([0, 650])
  })

  it('bleeds deferred damage second by second, and can die of it when its attacker has gone', () => {
    const { own, enemy, list, hurt, run } = trio({ hpNow: 1000, entries: [[218, 5000, 3000]] })
    own.startFight()
    hurt()
    list.removeObj(enemy.objId)
    const hps = [0, 10, 980, 10, 1000].map(time => {
      run(time)
      return own.getCurrentHp()
    })
    expect(hps).toEqual([500, 334, 334, 168, 0])
    expect(own.getIsDead()).toBe(true)
  })

  it('drops a translation whose releaser is dead', () => {
    const { friend, enemy, hurt, rules } = trio({ buffs: [{ effects: '1024,3000', from: MATE }] })
    rules.toDoKill(friend, enemy)
    expect(hurt()).toBe(0)
  })

  it.each([
    [1024, [10_000, 10_000, 9500]],
    [1020, [9500, 10_000, 9500]],
    [223, [9000, 10_000, 9500]],
  ])('ends when two fighters hand damage to each other by effect %i', (code, expected) => {
    const from = (index: number) => ({ buffs: [{ effects: `${code},5000`, from: index }] })
    const { hurt, hps } = trio(from(MATE), {}, from(0))
    hurt()
    expect(hps()).toEqual(expected)
  })

  it('does not stop own damage, which kills only when asked to', () => {
    const { own, seen } = trio({ hpNow: 10, buffs: [{ states: '22', shield: '922,5000' }] })
    own.changeHp(-50, own)
    expect([own.getCurrentHp(), own.recordTotalHurt, seen('bloodAction').at(-1)?.[3]]).toEqual([1, 0, -9])
    own.changeHp(-50, own, { isSelfKill: true })
    expect(own.getIsDead()).toBe(true)
  })
})

describe('a heal of 1000', () => {
  it.each<[string, Combatant, Combatant, number, number]>([
    ['by all factors', { beCure: 1000, recoverPercent: 5000 }, { cureEffect: 2000 }, 1950, 1950],
    ['never below 0', { beCure: -20_000 }, {}, 0, 0],
    ['from the releaser of a buff', { buffs: [{ effects: '1057,1500', from: MATE }] }, {}, 1150, 1150],
    ['by the lost HP of the healer', {}, { hpNow: 5000, entries: [[181, 21, 4000]] }, 1200, 1200],
    ['when it is forbidden', { buffs: [{ states: '30' }] }, {}, 1000, 0],
  ])('%s', (_, target, healer, answer, gain) => {
    const { own, friend } = trio({ hpNow: 1000, ...target }, {}, healer)
    expect([own.changeHp(1000, friend), own.getCurrentHp() - 1000]).toEqual([answer, gain])
  })

  it('is shared by its raw amount, once, even when both share all with each other', () => {
    const from = (index: number) => ({ hpNow: 1000, buffs: [{ effects: '1041,10000', from: index }] })
    const { own, hps } = trio({ ...from(MATE), beCure: 5000 }, {}, from(0))
    own.changeHp(1000, own)
    expect(hps()).toEqual([2500, 10_000, 2000])
  })

  it('turns what is too much into a shield, and collects only what was gained', () => {
    const { own, friend, scene } = trio(
      { hpNow: 9800, buffs: [{ effects: '1011,5000,5000' }, { id: 101, shield: '927,10000' }] },
      {},
      { entries: [[212, 101]] },
    )
    scene.buffController.removeBuff(own, own.buffInfo.getBuffInfo(101)!)
    own.changeHp(1000, friend)
    expect([own.getCurrentShield(), own.addHpReleaserByBuff?.[0]]).toEqual([800, 200])
  })

  it('is a tenth as life steal of 0.1, and nothing for the dead', () => {
    const { own, enemy, rules } = trio({ hpNow: 1000, suckBloodLv: 1000 })
    const steal = () => stealLife(-1000, own)
    expect([steal(), own.getCurrentHp()]).toEqual([100, 1100])
    rules.toDoKill(own, enemy)
    expect([steal(), own.getCurrentHp()]).toEqual([0, 0])
  })
})

it('only shows and records a blow in a replay', () => {
  const { fighters, rules, shownOn, hps } = testCombat([{}, { isEnemy: true }], { settings: REPLAY_BATTLE })
  rules.toDoKill(fighters[0], fighters[1])
  expect([hps(), shownOn(fighters[0]), fighters[1].recordTotalHurt]).toEqual([[1000, 1000], ['common -1001'], 1001])
})

it('grows the attack with the damage dealt, and opens a state beyond the cap', () => {
  const { enemy, hurt } = trio({}, { entries: [[178, 1000, 2000, 3]] })
  const grown = [1000, 1000, 1, 1].map(amount => {
    hurt(amount)
    return [enemy.getAttack(), ...enemy.specailStateList]
  })
  expect(grown).toEqual([[1100], [1200], [1200, 3], [1200, 3]])
})
