import { meantBy } from '../2d/hitTest'
import type { Node2D } from '../2d/node'

/** No device hears of a finger later than after these milliseconds. */
export const LONGEST_LAG = 1000

/**
 * What the player may not have seen yet: windows, what a page that turns has brought, and what was uncovered. A busy device hears
 * of a tap long after the finger: it counts what was on the screen at that time.
 */
export class Newcomers {
  /** When each was first drawn. */
  readonly #drawn = new Map<Node2D, number>()
  #isAnyUndrawn = false
  /** When a picture first showed what was last uncovered. */
  #uncovered = 0

  /** A window, or something else that covered all below it, is gone. */
  uncover(): void {
    this.#uncovered = Number.POSITIVE_INFINITY
    this.#isAnyUndrawn = true
  }

  add(node: Node2D): void {
    this.#drawn.set(node, Number.POSITIVE_INFINITY)
    this.#isAnyUndrawn = true
  }

  /** A picture shows all of them but those that are still awaited. */
  draw(isAwaited: (node: Node2D) => boolean): void {
    if (!this.#isAnyUndrawn) return
    this.#isAnyUndrawn = false
    const now = performance.now()
    this.#uncovered = Math.min(this.#uncovered, now)
    for (const [node, time] of this.#drawn) {
      if (time < now - LONGEST_LAG) this.#drawn.delete(node)
      if (time < Number.POSITIVE_INFINITY) continue
      if (isAwaited(node)) this.#isAnyUndrawn = true
      else this.#drawn.set(node, now)
    }
  }

  /** Whether a node lay in none of the pictures up to a moment. */
  isUnseen(node: Node2D, time: number): boolean {
    if (this.#uncovered > time) return true
    for (let one: Node2D | null = meantBy(node); one; one = one.parent) if ((this.#drawn.get(one) ?? 0) > time) return true
    return false
  }
}
