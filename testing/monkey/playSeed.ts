import { panelRecords } from '#config/panels/panelRecords'
import { wordsOf } from '../screen/complaints'
import { nodeClient } from '../screen/nodeClient'
import { Finding, Monkey } from './monkey'
import { handOver, leftovers } from './successor'

/** The panels that were not reached. Item tips open under temporary ids and are identified by their class. */
export const missedOf = (reached: ReadonlySet<string>): string[] =>
  panelRecords.flatMap(({ name, panelClass }) => (reached.has(name) || reached.has(panelClass) ? [] : name))
export const PANEL_COUNT = panelRecords.length

/** The frame time of a slow phone; shorter frames would take longer and find nothing more. */
const FRAME_MS = 1000 / 30

/**
 * Odd seeds start with the showcase account, even ones with a new account, half of these with the guide. Each seed starts
 * on another day of the week.
 */
export async function playSeed(seed: number, steps: number, loadCode: () => Promise<void>) {
  const account = seed % 2 === 0 ? 'new' : 'showcase'
  const options = { account, seed, height: seed % 3 === 0 ? 1600 : undefined, greetings: true, guide: seed % 4 === 0 } as const
  const { client, end } = nodeClient(options, loadCode)
  client.frameMs = FRAME_MS
  let survivor: Awaited<ReturnType<typeof handOver>> | null = null
  let played: { fault: string | null; steps: number; reached: ReadonlySet<string> }
  try {
    await client.start()
    await client.command('weekday', { day: ((seed + 6) % 7) + 1 })
    const monkey = new Monkey(client, seed)
    const fault = await monkey.play(steps).then(
      () => null,
      error => [...monkey.lastSteps, '', error instanceof Finding ? error.message : wordsOf(error)].join('\n'),
    )
    played = { fault, steps: Math.min(monkey.steps, steps), reached: monkey.reached }
    if (fault === null && seed % 4 === 1) survivor = await handOver(client)
  } finally {
    await end()
  }
  const faults = survivor ? await leftovers(survivor, loadCode) : []
  return faults.length > 0 ? { ...played, fault: faults.join('\n') } : played
}
