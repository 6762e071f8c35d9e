import { isSameRecord, recordOf } from '../2d/cells'
import type { Node2D } from '../2d/node'
import { LONGEST_LAG } from './newcomers'

/** Design pixels by which a cell may have moved and still lie under the same finger. */
const NEAR = 10

interface SeenCell {
  readonly cell: Node2D
  readonly record: unknown
  readonly x: number
  readonly y: number
}

/** The cells of a list as the pictures showed them up to a moment. */
interface Sight {
  readonly cells: readonly SeenCell[]
  until: number
}

/**
 * What lists have shown before they were filled anew. Until a picture shows the new cells, a finger that comes to one of them means
 * what stood there, unless that is the same record at the same place.
 */
export class SeenCells {
  readonly #root: Node2D
  readonly #lists = new Map<Node2D, Sight[]>()

  constructor(root: Node2D) {
    this.#root = root
  }

  /** The cells of a list are about to change. */
  keep(list: Node2D): void {
    const sights = this.#lists.get(list) ?? []
    // What has come since the last picture was never seen.
    if (sights.at(-1)?.until === Number.POSITIVE_INFINITY || !list.isShownIn(this.#root)) return
    const cells = list.children.filter(cell => cell.visible).map(look)
    if (cells.length === 0) return
    const oldest = performance.now() - LONGEST_LAG
    this.#lists.set(list, [...sights.filter(({ until }) => until > oldest), { cells, until: Number.POSITIVE_INFINITY }])
  }

  /** A picture shows all lists as they are. */
  draw(): void {
    if (this.#lists.size === 0) return
    const now = performance.now()
    for (const [list, sights] of this.#lists) {
      const last = sights.at(-1)!
      if (last.until < now - LONGEST_LAG) this.#lists.delete(list)
      last.until = Math.min(last.until, now)
    }
  }

  /** Whether a finger that came to a node at that time has meant another cell. */
  isOther(hit: Node2D, time: number): boolean {
    for (let cell: Node2D | null = hit; cell; cell = cell.parent) {
      const seen = cell.parent && this.#lists.get(cell.parent)?.find(({ until }) => until > time)
      if (!seen) continue
      const now = look(cell)
      if (!seen.cells.some(one => isSame(one, now))) return true
    }
    return false
  }
}

const look = (cell: Node2D): SeenCell => ({ cell, record: recordOf.get(cell), ...cell.toStage(0, 0) })

const isSame = (one: SeenCell, other: SeenCell): boolean =>
  Math.hypot(one.x - other.x, one.y - other.y) < NEAR &&
  (one.record === undefined ? one.cell === other.cell : isSameRecord(one.record, other.record))
