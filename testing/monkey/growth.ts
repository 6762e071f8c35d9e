import { stage } from '#engine'
import { world } from '#engine/3d/world'
import { IconCountdown } from '#features/home/icons/iconCountdown'
import { managerHub } from '#hubs'
import type { Leaks } from '../panels/leaks'

/** Something counts as a leak if its number has increased this often without decreasing. Caches, and the screens of a new player, stop growing earlier. */
const RISES = 12
/** How many more objects a pool may hold than at the start; no single screen needs more. */
const POOL_SLACK = 500

interface Tree {
  readonly children: readonly Tree[]
}

const nodesIn = ({ children }: Tree): number => children.reduce((sum, child) => sum + nodesIn(child), 1)

/** Menu icons appear as systems open, each with a countdown. Leaked icons would be found among the nodes. */
const isMenus = (target: object) => target instanceof IconCountdown

/** Counts listeners, ticks, nodes and pooled objects each time the main screen is shown, and reports what keeps growing. */
export class Growth {
  private readonly series = new Map<string, { first: number; last: number; rises: number }>()

  constructor(private readonly leaks: Leaks) {}

  look(): string[] {
    const counts = new Map<string, number>([
      ['a node', nodesIn(stage.root)],
      ['a node of the 3D world', nodesIn(world.root)],
    ])
    for (const { what, target } of this.leaks.look()) if (!isMenus(target)) counts.set(what, (counts.get(what) ?? 0) + 1)
    for (const [key, pool] of managerHub.poolManager['pools']) counts.set(`a pooled ${key}`, pool.length)
    for (const what of this.series.keys()) if (!counts.has(what)) this.series.delete(what)
    const growing: string[] = []
    for (const [what, count] of counts) {
      const series = this.series.get(what)
      if (!series || count < series.last) {
        this.series.set(what, { first: count, last: count, rises: 0 })
        continue
      }
      if (count > series.last) series.rises++
      series.last = count
      const slack = what.startsWith('a pooled') ? POOL_SLACK : 0
      if (series.rises >= RISES && count > series.first + slack)
        growing.push(`${what} keeps growing: ${series.first} to ${count}`)
    }
    return growing
  }
}
