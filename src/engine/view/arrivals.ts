import { Change } from '../2d/changes'
import type { Node2D } from '../2d/node'

/** Milliseconds between two frames in which what is new is prepared: a frame that is due waits no longer. */
const SLICE = 3
/** Milliseconds from the beginning of a frame, which has more to do. */
const SHARE = 2
/** What a frame gives when all else has taken longer. */
const LEAST = 0.5
/** Milliseconds that a window waits, at most. */
const LONGEST_WAIT = 1000

/**
 * What has come and is not drawn yet. Views are made and texts painted slice by slice. A new window shows itself as a whole,
 * once all of it is ready and its textures are there; what comes later, such as the rows of its lists, piece by piece.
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
    return this.#windows.size === 0 && this.#postponed.size === 0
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

  /**
   * Whether this change has to wait for a later slice. Only what has not been seen yet can: outside of new windows that must
   * be `isNew`.
   */
  postpones(node: Node2D, change: number, isNew: boolean): boolean {
    if (!this.#isOver() || !(isNew || this.#isWithin(node))) return false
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

  beginFrame(begun: number): void {
    this.#end = begun + SHARE
  }

  /** Between two frames. */
  beginSlice(): void {
    this.#end = performance.now() + SLICE
  }

  /** Goes on until the slice ends. Tells whether the picture of before has to stay meanwhile. */
  advance(showChanges: () => void, isMaking: () => boolean): boolean {
    this.#end = Math.max(this.#end, performance.now() + LEAST)
    const postponed = this.#postponed
    this.#postponed = new Map()
    for (const [node, change] of postponed) node.changed(change)
    showChanges()
    if (this.#windows.size === 0) return false
    if ((this.#postponed.size > 0 || isMaking()) && performance.now() < this.#begun + LONGEST_WAIT) return this.#fills
    const windows = [...this.#windows]
    this.#windows.clear()
    this.#fills = false
    for (const node of windows) node.changed(Change.look)
    return false
  }
}
