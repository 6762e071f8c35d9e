/*
 * Plays whole chapters of the stage loop on a simulated clock and checks what the host is told,
 * where fighters stand and how the run ends. `stage` fills small tables, starts a `ToldRun` and
 * returns helpers over its scene, loop and log. A test lets time pass, marks fighters as fallen
 * and lets the loop's own ticks notice it, so waits are worked out from the loop's intervals. The
 * log `told` and the run's `outcome` carry the results.
 */
import { describe, expect, test } from 'vitest'
import { EventType as E } from '#config/eventType.table'
import { GateCopperTemplateInfo } from '#config/gates/gateCopperTemplateList'
import { GateTemplateInfo } from '#config/gates/gateTemplateList'
import { MonsterTemplateInfo } from '#config/gates/monsterTemplateList'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { heard, PLAIN_ROLE, testBattle } from '#testing/testBattle'
import { rows } from '#testing/testHubs'
import type { RoleInfo } from '../fighter/roleInfo'
import { LifeState } from '../fighter/stateInfo'
import { GateRun } from './gateRun'
import { waveCoins } from './stageLoop'
import type { StageTeam } from './stageTeam'

// Nobody has a skill here: the tests decide who falls, and when.

const LEADER_ROLE = 3001
/** The sample defines guide the gates up to 5. */
const [GUIDED, OPEN] = [5, 6]
const FRAME = 10
/**
 * Enough for the team's walk: the 4.5 units of the start offset at 4 units a second take 1125 ms.
 */
const WALK_IN = 1200

/**
 * Writes down what the loop tells its host, in order. `isHeld` can be switched during a run,
 * because the loop asks anew each time. Only hiding is logged, as the loop also shows fighters at
 * each start of a fight.
 */
class ToldRun extends GateRun {
  readonly told: unknown[][] = []
  isHeld = false
  override isTapping = false

  override isHeldByGuide = () => this.isHeld
  /**
   * The outcome is logged as it stands at the moment of the report, which proves that the loop
   * settles a won chapter before it reports the damage.
   */
  override leaderHurt = (damage: number) => void this.told.push(['hurt', damage, this.outcome])
  override movesOn = (wave: number, coins: number) => void this.told.push(['wave', wave, coins])
  override setShown = (fighter: RoleInfo, isShown: boolean) => void (isShown || this.told.push(['hidden', fighter.objId]))
}

function stage(gate = OPEN, places = [1, 2], more: Partial<StageTeam> = {}) {
  // Each row is one wave, so a gate has two. In `1,500,200,300` monster 1 waits 500 ms and then
  // walks to x 2, y 3.
  const waves = (id: number) => [
    { id, monsterList: '1,0,100,200|1,500,200,300' },
    { id, monsterList: '1,0,150,250' },
  ]
  // The 250 coins give floor(250 × 1 × 0.1) = 25 for the walk to wave 2, the number expected
  // below.
  testBattle({
    roles: [{ id: LEADER_ROLE }],
    tables: {
      gateTemplateList: rows(GateTemplateInfo, ...waves(GUIDED), ...waves(OPEN)),
      monsterTemplateList: rows(MonsterTemplateInfo, { id: 1, roleId: PLAIN_ROLE, propertys: `${P.hp},100` }),
      gateCopperTemplateList: rows(GateCopperTemplateInfo, { type: 2, minGate: 1, maxGate: 9, copperCount: 250 }),
    },
  })
  const run = new ToldRun(1)
  const heroes = places.map(place => ({ templateId: PLAIN_ROLE, place, stage: 0, star: 0, fight: 10, properties: [[P.hp, 100]] }))
  const team = { leader: { sex: 1, stage: 0, fight: 1, properties: [] }, heroes, ...more }
  run.start(gate, team)
  const { scene, loop, told } = run
  const list = scene.sceneObjList
  const pass = (time: number) => {
    for (let left = time; left > 0; left -= FRAME) scene.step(FRAME)
  }
  // Only the state changes here. The loop finds out at its next check, which in frames of 10 ms
  // comes 210 ms after the last one.
  const fell = (fighters: readonly RoleInfo[], state: number = LifeState.dead) => {
    for (const fighter of fighters) fighter.setDeadState(state)
  }
  /** Ends in the frame of the check that finds the wave fallen. */
  const winWave = () => {
    fell(list.getAllEnemyList())
    // Both a won wave and a won chapter clear `isFighting`. Called outside a fight, this would
    // return without a step and no win would be noticed.
    while (loop.isFighting) scene.step(FRAME)
  }
  return { run, team, scene, loop, list, told, pass, fell, winWave }
}

const spots = (fighters: readonly RoleInfo[]) => fighters.map(({ position }) => ({ x: position.x, y: position.z }))

test('the team walks to its slots and fights; each monster comes after its own delay', () => {
  const { scene, loop, list, pass } = stage()
  const [first, second] = list.getAllEnemyList()
  pass(490)
  expect([first.isWalking, second.position.x, loop.isFighting]).toEqual([true, 6.5, false])
  pass(WALK_IN - 490)
  expect(spots(list.getSelfList())).toEqual(list.selfPosList.slice(0, 2))
  expect([loop.isFighting, scene.isBattleFighting, first.isInitiating, second.isInitiating]).toEqual([true, true, true, false])
  // The second monster sets out at 500 ms and arrives at about 1625 ms, so it joins a fight
  // already under way. Its speed then drops from the walk-in's 4 to 2.
  pass(500)
  expect(spots([first, second])).toEqual([
    { x: 1, y: 2 },
    { x: 2, y: 3 },
  ])
  expect([second.isInitiating, second.speed]).toEqual([true, 2])
})

test('after a won wave the team waits 2 s, returns to its slots in 1.5 s and meets the next; the last wave wins', () => {
  const { run, loop, list, told, pass, winWave } = stage()
  pass(2000)
  const [hero] = list.getSelfList()
  hero.setPosition(3, 5)
  list.leader!.recordTotalHurt = 70
  winWave()
  // One frame short of the 2 s wait: the wave number has already risen, but nobody has moved and
  // no walk has been announced.
  pass(1990)
  expect([told, hero.position.x, loop.wavePlace]).toEqual([[['hurt', 70, null]], 3, 2])
  pass(1000)
  expect([told.at(-1), list.getAllEnemyList()[0].position.x, loop.isFighting]).toEqual([['wave', 2, 25], 6, false])
  // Now just over 1.5 s into the move. The monster set out after 1 s and needs 450 ms for 4.5
  // units at 10 units a second, so it is in place too.
  pass(520)
  expect(hero.position.x).toBeCloseTo(list.selfPosList[0].x, 1)
  expect([list.getAllEnemyList()[0].position.x, loop.isFighting, run.outcome]).toEqual([1.5, true, null])
  list.leader!.recordTotalHurt = 5
  winWave()
  expect(told.at(-1)).toEqual(['hurt', 5, 'won'])
})

// The tenths paid are 1, 3, 5, 7 and then 10 from wave 6 on, rounded down: wave 3 gives floor(105
// × 0.3) = 31.
test('the coins of a wave grow up to the sixth', () => {
  expect([2, 3, 4, 5, 6, 9].map(wave => waveCoins(105, wave))).toEqual([10, 31, 52, 73, 105, 105])
})

describe('the own side', () => {
  test.each([
    ['is down when its heroes are dead', OPEN, [1, 2], LifeState.dead, 'lost'],
    ['stands while one waits to relive', OPEN, [1, 2], LifeState.phoenixDead, null],
    ['stands while a reserve waits', OPEN, [1, 6], LifeState.dead, null],
    ['is never down in a guided gate', GUIDED, [1, 2], LifeState.dead, null],
  ])('%s', (_name, gate, places, state, outcome) => {
    const { run, list, pass, fell } = stage(gate, places)
    pass(2000)
    fell(list.getSelfList(), state)
    // Long enough for one check, which is due at the latest 210 ms after the previous one.
    pass(220)
    expect(run.outcome).toBe(outcome)
  })

  test('loses after 60 s of one wave, and reports no damage then', () => {
    const { run, scene, list, told, pass } = stage()
    const updates = heard(scene, E.Gate_Time_Update)
    // By now the last monster has arrived too. Its arrival starts the fight again and sets the
    // wave time back to 0, so an earlier reading would be lost.
    pass(2000)
    list.leader!.recordTotalHurt = 70
    pass(60_000 - scene.currentWaveRunTime - FRAME)
    expect([run.outcome, updates.length > 5990]).toEqual([null, true])
    // The time limit ends the wave before the check that collects the leader's damage, so the 70
    // stay unreported.
    pass(FRAME)
    expect([run.outcome, told, list.getSelfList()[0].isInitiating]).toEqual(['lost', [], false])
  })

  // The trial hero replaces the whole line-up, so the reserve in place 6 is not created either.
  test('is the trial hero alone when one is handed in', () => {
    const { list } = stage(OPEN, [1, 2, 6], {
      rechargeHero: [
        [PLAIN_ROLE, 0, 0, 800],
        [P.hp, 77],
      ],
    })
    expect([list.getSelfList().map(hero => [hero.getCurrentHp(), hero.getAnger()]), list.hasYubeiObj()]).toEqual([
      [[77, 800]],
      false,
    ])
  })
})

test("a monster's summon keeps no wave alive, and is hidden on the way to the next", () => {
  const { loop, list, told, pass, fell } = stage()
  pass(2000)
  const monsters = list.getAllEnemyList()
  const summon = list.createMonster(monsters[0], { templateId: PLAIN_ROLE, properties: [], position: { x: 0, y: 0 } })!
  fell(monsters)
  // Up to 210 ms until the check and 300 ms until the clean-up, which hides the living summon.
  pass(520)
  expect([loop.wavePlace, told]).toEqual([2, [['hidden', summon.objId]]])
})

test('while the guide holds the fight nobody fights and no time runs', () => {
  const { run, scene, loop, list, pass } = stage()
  run.isHeld = true
  pass(3000)
  expect([loop.isFighting, list.getAllList().some(fighter => fighter.isInitiating)]).toEqual([false, false])
  loop.startFight()
  // Even a fight started by hand stands still, because `update` returns before it adds time while
  // the guide holds.
  pass(1000)
  expect(scene.currentWaveRunTime).toBe(0)
})

test('the stuck guard fires 75 s after the start of a fight that has no time limit, and 15 s after a win', () => {
  const { run, team, pass, winWave } = stage(GUIDED)
  // The guard counts from the last start of the fight, at about 1.6 s when the second monster
  // arrives, so it fires between 76 and 77 s.
  pass(76_000)
  expect(run.outcome).toBe(null)
  pass(1000)
  expect(run.outcome).toBe('stuck')
  run.start(GUIDED, team)
  // 2 s cover the walk-in, and 4 s cover the wait of 2 s and the move of 1.5 s.
  for (const wait of [2000, 4000]) {
    pass(wait)
    winWave()
  }
  pass(15_000 - 2 * FRAME)
  expect(run.outcome).toBe('won')
  pass(2 * FRAME)
  expect(run.outcome).toBe('stuck')
})

test.each([GUIDED, OPEN])('clearing gate %i while the team moves on starts no fight, and decides nothing', gate => {
  const { run, loop, pass, winWave } = stage(gate)
  pass(2000)
  winWave()
  // Half a second into the move, with walkers still under way. `clear` forgets them and marks the
  // fighters as gone, so `startFight` returns at once.
  pass(2500)
  loop.clear()
  loop.startFight()
  pass(5000)
  expect([loop.isFighting, run.outcome]).toEqual([false, null])
})

test('a wave that falls before the team has finished its move is won once', () => {
  const { run, loop, list, pass, fell, winWave } = stage()
  pass(2000)
  winWave()
  // The monsters arrive about 50 ms before the team reaches its slots, and their arrival already
  // starts the fight.
  while (!loop.isFighting) pass(FRAME)
  expect(list.getSelfList()[0].isWalking).toBe(true)
  fell(list.getAllEnemyList())
  pass(FRAME)
  expect(run.outcome).toBe('won')
  // Wiping the outcome makes a second win visible, should a late arrival start the fight again
  // over the dead wave.
  run.outcome = null
  pass(2000)
  expect(run.outcome).toBe(null)
})

test('the hero test fights its second wave without end', () => {
  const { run, scene, list, pass, fell, winWave } = stage()
  scene.isTesting = true
  pass(2000)
  winWave()
  pass(4000)
  fell(list.getAllEnemyList())
  // Longer than the 60 s limit of a wave but shorter than the 75 s of the stuck guard, which still
  // runs in the hero test.
  pass(65_000)
  expect(run.outcome).toBe(null)
})
