import { Change } from '../2d/changes'
import type { Node2D } from '../2d/node'

/** Milliseconds at a stretch in which new windows are prepared: a frame that is due waits no longer. */
const SLICE = 3
/** Milliseconds that a window waits, at most. */
const LONGEST_WAIT = 1000

/**
 * Windows that have come and are not drawn yet. Each shows itself as a whole, once its views are made and its texts painted,
 * slice by slice, and its textures are there.
 */
export class Arrivals {
  readonly #windows = new Set<Node2D>()
  /** What has its turn in a later slice. */
  #postponed = new Map<Node2D, number>()
  readonly #finishPainting: () => void
  /** When this slice ends. */
  #end = 0
  /** When the last window came. */
  #begun = 0
  /** One of the windows fills the screen: the picture of before stays until it is there. */
  #fills = false

  constructor(finishPainting: () => void) {
    this.#finishPainting = finishPainting
  }

  get isEmpty(): boolean {
    return this.#windows.size === 0
  }

  has(node: Node2D): boolean {
    return this.#windows.has(node)
  }

  add(node: Node2D, fills: boolean): void {
    this.#windows.add(node)
    this.#fills ||= fills
    this.#begun = performance.now()
    node.changed(Change.look)
  }

  /** Whether this change of a new window has to wait for a later slice. */
  postpones(node: Node2D, change: number): boolean {
    if (this.isEmpty || !this.#isOver() || !this.#isWithin(node)) return false
    this.#postponed.set(node, (this.#postponed.get(node) ?? 0) | change)
    return true
  }

  #isOver(): boolean {
    if (performance.now() < this.#end) this.#finishPainting()
    return performance.now() >= this.#end
  }

  #isWithin(node: Node2D): boolean {
    for (let one: Node2D | null = node; one; one = one.parent) if (this.#windows.has(one)) return true
    return false
  }

  /** Prepares the windows for so long as a frame can give. Tells whether the picture of before has to stay meanwhile. */
  advance(showChanges: () => void, isMaking: () => boolean): boolean {
    this.#end = performance.now() + SLICE
    const postponed = this.#postponed
    this.#postponed = new Map()
    for (const [node, change] of postponed) node.changed(change)
    showChanges()
    if ((this.#postponed.size > 0 || isMaking()) && performance.now() < this.#begun + LONGEST_WAIT) return this.#fills
    const changes = [...[...this.#windows].map(node => [node, Change.look] as const), ...this.#postponed]
    this.#windows.clear()
    this.#postponed.clear()
    this.#fills = false
    for (const [node, change] of changes) node.changed(change)
    return false
  }
}
