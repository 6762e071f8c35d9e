import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { GateRun } from '#battle/stage/gateRun'
import { HOUR_MS } from '#core/time/durations'
import { configHub } from '#hubs'
import { teamAtGate } from '#testing/gateTeams'
import { publishTables } from '../../server/tables'
import { sampleFile } from '../../server/testing'
import type { Result } from './result'

const HOURS = 8
/** Ten chapters, with every map and boss. */
const GATES = { first: 101, count: 100 }
const TEAM_SIZE = 7
/** Compiled code and the engine's caches still grow a little. */
const HEAP_NOISE_KB = 500

function heapKb(): number {
  setFlagsFromString('--expose-gc')
  runInNewContext('gc')()
  return process.memoryUsage().heapUsed / 1024
}

/** Hours of won and lost gates on one field, with changing heroes, reserves, elves and a food. */
export async function stageMemory(): Promise<Result[]> {
  publishTables(await sampleFile())
  const all = configHub.roleTemplateList.getBagList()
  const food = configHub.gourmetSupplyTemplateList.getItem(1)
  const run = new GateRun(1)
  const { scene } = run
  let gates = 0
  let stuck = 0
  const stateAfter = (hours: number) => {
    for (; scene.battleTimeSec < hours * HOUR_MS; gates++) {
      const heroes = Array.from({ length: TEAM_SIZE }, (_, i) => all[(gates + i * 7) % all.length])
      const gate = GATES.first + (gates % GATES.count)
      if (run.fight(gate, { ...teamAtGate(gate, heroes), elves: [1, 2, 3], food }) === 'stuck') stuck++
    }
    run.loop.clear()
    scene.step(0)
    return {
      heap: heapKb(),
      fighters: scene.sceneObjList.pool.size,
      areas: scene.sceneAoeList.pool.size,
      ticks: scene.ticks.size,
    }
  }
  const first = stateAfter(1)
  const last = stateAfter(HOURS)
  return [
    { name: `stage loop, hours 2 to ${HOURS}: heap growth`, value: last.heap - first.heap, unit: 'KB', most: HEAP_NOISE_KB },
    { name: `  pooled fighters, beyond ${first.fighters}`, value: last.fighters - first.fighters, unit: '', most: 0 },
    { name: `  pooled area objects, beyond ${first.areas}`, value: last.areas - first.areas, unit: '', most: 0 },
    { name: `  ticks, beyond ${first.ticks}`, value: last.ticks - first.ticks, unit: '', most: 0 },
    { name: `  stuck gates, of ${gates}`, value: stuck, unit: '', most: 0 },
  ]
}
