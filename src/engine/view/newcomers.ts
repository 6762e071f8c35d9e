import { meantBy } from '../2d/hitTest'
import type { Node2D } from '../2d/node'

/**
 * Windows that the player may not have seen yet. A busy device hears of a tap long after the finger: it counts what was on the
 * screen at that time.
 */
export class Newcomers {
  /** When each was first drawn. */
  readonly #drawn = new Map<Node2D, number>()
  #isAnyUndrawn = false

  add(window: Node2D): void {
    for (const [one, time] of this.#drawn) if (time < Number.POSITIVE_INFINITY) this.#drawn.delete(one)
    this.#drawn.set(window, Number.POSITIVE_INFINITY)
    this.#isAnyUndrawn = true
  }

  /** A picture shows all of them but those that are still awaited. */
  draw(isAwaited: (window: Node2D) => boolean): void {
    if (!this.#isAnyUndrawn) return
    this.#isAnyUndrawn = false
    for (const [window, time] of this.#drawn) {
      if (time < Number.POSITIVE_INFINITY) continue
      if (isAwaited(window)) this.#isAnyUndrawn = true
      else this.#drawn.set(window, performance.now())
    }
  }

  /** Whether a node lay in none of the pictures up to a moment. */
  isUnseen(node: Node2D, time: number): boolean {
    for (let one: Node2D | null = meantBy(node); one; one = one.parent)
      if ((this.#drawn.get(one) ?? 0) > time) return true
    return false
  }
}
