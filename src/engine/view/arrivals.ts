import { Change } from '../2d/changes'
import type { Node2D } from '../2d/node'

/** Milliseconds of a frame in which texts of new windows are painted. */
const TEXT_TIME = 6
/** Frames that a window waits, at most. */
const LONGEST_WAIT = 30

/**
 * Windows that have come and are not drawn yet. Each shows itself as a whole, once its texts are painted, a few a frame, and
 * its textures are there.
 */
export class Arrivals {
  readonly #windows = new Set<Node2D>()
  /** Texts whose turn is in a later frame. */
  #postponed: Node2D[] = []
  /** When this frame stops painting texts for them. */
  #end = 0
  #frames = 0
  /** One of the windows fills the screen: the picture of before stays until it is there. */
  #fills = false

  get isEmpty(): boolean {
    return this.#windows.size === 0
  }

  has(node: Node2D): boolean {
    return this.#windows.has(node)
  }

  add(node: Node2D, fills: boolean): void {
    this.#windows.add(node)
    this.#fills ||= fills
    this.#frames = 0
    node.changed(Change.look)
  }

  /** Whether a new text has to wait. */
  postpones(text: Node2D): boolean {
    if (this.isEmpty || performance.now() < this.#end || !this.#isWithin(text)) return false
    this.#postponed.push(text)
    return true
  }

  #isWithin(node: Node2D): boolean {
    for (let one: Node2D | null = node; one; one = one.parent) if (this.#windows.has(one)) return true
    return false
  }

  /** Prepares the windows for so long as a frame can give. Tells whether the picture of before has to stay meanwhile. */
  advance(showChanges: () => void, isMaking: () => boolean): boolean {
    this.#end = performance.now() + TEXT_TIME
    const texts = this.#postponed
    this.#postponed = []
    for (const text of texts) text.changed(Change.content)
    showChanges()
    if ((this.#postponed.length > 0 || isMaking()) && ++this.#frames < LONGEST_WAIT) return this.#fills
    const nodes = [...this.#windows, ...this.#postponed]
    this.#windows.clear()
    this.#postponed = []
    this.#fills = false
    for (const node of nodes) node.changed(Change.look | Change.content)
    return false
  }
}
