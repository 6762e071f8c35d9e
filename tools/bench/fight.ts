import { fork } from 'node:child_process'
import { once } from 'node:events'
import { join } from 'node:path'
import { FIGHT_STEP, Fight } from '#battle/fight/fight'
import { configHub } from '#hubs'
import { publishTables } from '#server/tables'
import { sampleFile } from '#server/testing'
import { sampleTeam } from '#testing/sampleTeams'
import { reference } from './reference'
import { median, type Result } from './result'

const FIGHT_TIME = 60_000
const RUNS = 30
/** Multiplies the HP, so that all fight for the whole minute. */
const TOUGHNESS = 1000

export function fightOnce(seed: number): number {
  const heroes = configHub.roleTemplateList.getBagList().slice(seed)
  const elves = configHub.elfTemplateList.getList().map(row => row.id)
  const start = performance.now()
  const fight = new Fight({
    own: sampleTeam(heroes.slice(0, 10), elves.slice(0, 5), TOUGHNESS),
    enemy: sampleTeam(heroes.slice(10, 16), [], TOUGHNESS),
    seed,
  })
  // Ten heroes and the elf carrier against six: the reserves fight from the start.
  const list = fight.scene.sceneObjList
  for (const isEnemy of [false, true]) {
    for (let reserve = list.getYubeiObj(isEnemy); reserve; reserve = list.getYubeiObj(isEnemy)) {
      reserve.setPosition(isEnemy ? 3.5 : -3.5, reserve.place - 5)
      list.addObj(reserve)
    }
  }
  for (let time = 0; time < FIGHT_TIME; time += FIGHT_STEP) fight.step()
  return performance.now() - start
}

/** Milliseconds of the first fight of a player who has seen the log-in view. */
async function rehearsedFight(): Promise<number> {
  const [time] = await once(fork(join(import.meta.dirname, 'firstFight.ts'), { execArgv: ['--import', 'tsx'] }), 'message')
  return time
}

/** Speed of the simulation alone, on one core. */
export async function fightSpeed(): Promise<Result[]> {
  publishTables(await sampleFile())
  const unit = await reference()
  const times = Array.from({ length: RUNS }, (_, seed) => fightOnce(seed))
  return [
    { name: 'a fight of 60 s, eleven against six', value: median(times) / unit, unit: 'ref', most: FIGHT_TIME / 1000 },
    { name: '  the first, in code that has not run before', value: times[0] / unit, unit: 'ref' },
    { name: '  the first after the rehearsal at the log-in view', value: (await rehearsedFight()) / unit, unit: 'ref' },
  ]
}
