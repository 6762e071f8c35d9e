import { json } from 'node:stream/consumers'
import { getHeapSnapshot } from 'node:v8'
import { GateRun } from '#battle/stage/gateRun'
import { seeded } from '#core/math/random'
import { HOUR_MS } from '#core/time/durations'
import { configHub } from '#hubs'
import { publishTables } from '#server/tables'
import { sampleFile } from '#server/testing'
import { teamAtGate } from '#testing/gateTeams'
import type { Result } from './result'

const HOURS = 8
/** Ten chapters, with every map and boss. */
const GATES = { first: 101, count: 100 }
const TEAM_SIZE = 7
/** A leak of one object in each gate would exceed this. */
const NOISE_KB = 10
/** Types of heap nodes that belong to the compiler, which continues to optimise for hours. */
const COMPILER_NODES = ['code', 'hidden']

interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  nodes: number[]
}

/** The size of all live data. */
async function heapKb(): Promise<number> {
  const { snapshot, nodes } = (await json(getHeapSnapshot())) as HeapSnapshot
  const { node_fields: fields, node_types: types } = snapshot.meta
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')]
  let bytes = 0
  for (let i = 0; i < nodes.length; i += fields.length)
    if (!COMPILER_NODES.includes(types[0][nodes[i + type]])) bytes += nodes[i + size]
  return bytes / 1024
}

/** Memory after hours of won and lost gates on one field, with changing heroes, reserves, elves and a food. */
export async function stageMemory(): Promise<Result[]> {
  publishTables(await sampleFile())
  const roles = configHub.roleTemplateList.getBagList()
  const food = configHub.gourmetSupplyTemplateList.getItem(1)
  const run = new GateRun(1)
  const { scene } = run
  let gates = 0
  let stuck = 0
  // Every hour has the same gates, teams and random numbers, since a pool keeps the highest number of objects ever used.
  const playAnHour = () => {
    const end = scene.battleTimeSec + HOUR_MS
    for (let turn = 0; scene.battleTimeSec < end; turn++, gates++) {
      scene.random = seeded(turn)
      const heroes = Array.from({ length: TEAM_SIZE }, (_, i) => roles[(turn + i * 7) % roles.length])
      const gate = GATES.first + (turn % GATES.count)
      if (run.fight(gate, { ...teamAtGate(gate, heroes), elves: [1, 2, 3], food }) === 'stuck') stuck++
    }
    run.loop.clear()
    scene.step(0)
  }
  const measure = async () => ({
    heap: await heapKb(),
    fighters: scene.sceneObjList.pool.size,
    areas: scene.sceneAoeList.pool.size,
    ticks: scene.ticks.size,
  })
  playAnHour()
  // The first snapshot also loads code for taking snapshots.
  await heapKb()
  const first = await measure()
  for (let hour = 1; hour < HOURS; hour++) playAnHour()
  const last = await measure()
  return [
    { name: `stage loop, hours 2 to ${HOURS}: growth of live data`, value: last.heap - first.heap, unit: 'KB', most: NOISE_KB },
    { name: `  pooled fighters, beyond ${first.fighters}`, value: last.fighters - first.fighters, unit: '', most: 0 },
    { name: `  pooled area objects, beyond ${first.areas}`, value: last.areas - first.areas, unit: '', most: 0 },
    { name: `  ticks, beyond ${first.ticks}`, value: last.ticks - first.ticks, unit: '', most: 0 },
    { name: `  stuck gates, of ${gates}`, value: stuck, unit: '', most: 0 },
  ]
}
