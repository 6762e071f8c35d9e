import { Change } from '../2d/changes'
import { Node2D } from '../2d/node'
import { isAwaited } from '../2d/pictures'
import type { PictureTextures } from './pictureTexture'
import { received } from './roots'

/**
 * Milliseconds in which new nodes are prepared: in one slice between two frames, and within a frame from its start on. A frame that
 * is due waits no longer. While the previous picture stays, nothing moves that could stutter.
 */
const MOVING = { slice: 3, share: 2 }
const STILL = { slice: 12, share: 15 }
/** Milliseconds that new nodes get at least, even when all else has taken longer. */
const LEAST = 0.5
/**
 * Milliseconds that a window waits, at most: to be drawn, for a part that still loads, and for textures. These only take time,
 * much of it on a busy device, and without them a window has texts and no buttons.
 */
const LONGEST_WAIT = { drawing: 1000, part: 3000, textures: 10_000 }
/**
 * Milliseconds that the previous picture stays for any window: the device has all its time for the window, and what moves below it
 * is about to be covered. It stays until the end for what leaves a gap meanwhile.
 */
const HOLD = 500
/** One look counts for no more of that wait: while a busy device stands still, nothing can arrive. */
const LONGEST_STEP = 100

type Textures = Pick<PictureTextures, 'isMaking' | 'isDownloading'>

/** What the next picture waits for. */
interface Arrival {
  /** Whether a part is still to come. */
  readonly lacksPart?: () => boolean
  /** The pictures in it have to be there. What has left the stage is no longer waited for. */
  readonly shown: Node2D | null
  /** From then on nothing waits for it: another window that has come meanwhile would stay unseen. */
  readonly latest: number
}

/**
 * New windows that are not drawn yet. Their views are made and their texts painted slice by slice. A window shows itself as a
 * whole, once all of it is ready and its textures are there. What changes later is drawn at once: a list that is filled anew
 * would flicker if its rows came piece by piece.
 */
export class Arrivals {
  readonly #windows = new Map<Node2D, Arrival>()
  /** Nodes that a later slice will handle, with their changes. */
  #postponed = new Map<Node2D, number>()
  readonly #finishPainting: () => void
  readonly #isOnStage: (node: Node2D) => boolean
  /** When this slice ends. */
  #end = 0
  /** Milliseconds that were waited, for all windows so far and until the last one came. */
  #time = 0
  #came = 0
  #looked = 0
  /** The previous picture stays until then; for ever when one of the windows leaves a gap. */
  #hold = 0

  constructor(finishPainting: () => void, isOnStage: (node: Node2D) => boolean) {
    this.#finishPainting = finishPainting
    this.#isOnStage = isOnStage
  }

  get isEmpty(): boolean {
    return this.#windows.size === 0 && this.#postponed.size === 0
  }

  /** Whether there is something to prepare: else only time brings what is missing. */
  get hasWork(): boolean {
    return this.#postponed.size > 0
  }

  has(node: Node2D): boolean {
    return this.#windows.has(node)
  }

  /** Since the last window came. */
  get #waited(): number {
    return this.#time - this.#came
  }

  /** Whether the previous picture stays for now. */
  get isStill(): boolean {
    return this.#windows.size > 0 && this.#waited < this.#hold
  }

  add(node: Node2D, fills: boolean, lacksPart?: () => boolean): void {
    this.#hold = Math.max(this.#hold, fills || this.#isPageInSight(node) ? Number.POSITIVE_INFINITY : HOLD)
    this.gather(node, lacksPart)
    this.#came = this.#time
  }

  /** For a part of a window that is on view: all else goes on, and what waits already waits no longer for it. */
  gather(node: Node2D, lacksPart?: () => boolean): void {
    const known = lacksPart ? undefined : this.#windows.get(node)
    this.#await(node, known ?? { lacksPart, shown: node, latest: this.#time + LONGEST_WAIT.part })
    node.changed(Change.look)
  }

  /** No window, but what changes on view: the previous picture stays for it, and for the pictures in `shown`. */
  keep(lacksPart: () => boolean, longest = Number.POSITIVE_INFINITY, shown: Node2D | null = null): void {
    this.#hold = Math.max(this.#hold, longest)
    this.#await(new Node2D(), { lacksPart, shown, latest: this.#time + Math.min(longest, LONGEST_WAIT.part) })
    this.#came = this.#time
  }

  #await(node: Node2D, arrival: Arrival): void {
    if (this.#windows.size === 0) {
      this.#looked = performance.now()
      this.#came = this.#time
    }
    this.#windows.set(node, arrival)
  }

  /** Whether a change has to wait for a later slice. Only the nodes of new windows can wait. */
  postpones(node: Node2D, change: number): boolean {
    if (this.#windows.size === 0 || !this.#isOver() || !this.holds(node)) return false
    this.#postponed.set(node, (this.#postponed.get(node) ?? 0) | change)
    return true
  }

  #isOver(): boolean {
    if (performance.now() < this.#end) this.#finishPainting()
    return performance.now() >= this.#end
  }

  /** Whether a node is a new window or in one. */
  holds(node: Node2D): boolean {
    for (let one: Node2D | null = node; one; one = one.parent) if (this.#windows.has(one)) return true
    return false
  }

  /** Whether a node takes the place of another page in a window that is on view. */
  #isPageInSight(node: Node2D): boolean {
    let one = node.parent
    while (one && !received.has(one)) one = one.parent
    return one !== null && !this.holds(one)
  }

  /** A picture of a window is still being loaded: a page without its ground would lie over the one before in pieces. */
  #lacksPicture(awaited: readonly Arrival[], textures: Textures): boolean {
    const isWanted = (one: object) => one instanceof Node2D && awaited.some(({ shown }) => shown && one.isShownIn(shown))
    return isAwaited(isWanted) || textures.isDownloading(isWanted)
  }

  get #pace() {
    return this.isStill ? STILL : MOVING
  }

  /** Nobody has waited since the last look: the page was hidden, where all that follows the clock stands still. */
  skipTime(): void {
    this.#looked = performance.now()
  }

  beginFrame(begun: number): void {
    this.#end = begun + this.#pace.share
  }

  /** Begins a slice between two frames. */
  beginSlice(): void {
    this.#end = performance.now() + this.#pace.slice
  }

  /** Goes on until the slice ends. Tells whether the previous picture has to stay meanwhile. */
  advance(showChanges: () => void, textures: Textures): boolean {
    this.#end = Math.max(this.#end, performance.now() + LEAST)
    const postponed = this.#postponed
    this.#postponed = new Map()
    for (const [node, change] of postponed) node.changed(change)
    showChanges()
    if (this.#windows.size === 0) return false
    const now = performance.now()
    this.#time += Math.min(now - this.#looked, LONGEST_STEP)
    this.#looked = now
    const waited = this.#waited
    const awaited = [...this.#windows.values()].filter(
      ({ shown, latest }) => this.#time < latest && (!shown || this.#isOnStage(shown)),
    )
    // All are asked each time, since each counts how long it has waited.
    const lacking = awaited.filter(({ lacksPart }) => lacksPart?.())
    const isDrawing = () => this.#postponed.size > 0 || this.#lacksPicture(awaited, textures)
    if (
      lacking.length > 0 ||
      (waited < LONGEST_WAIT.drawing && isDrawing()) ||
      (waited < LONGEST_WAIT.textures && textures.isMaking)
    )
      return this.isStill
    // Also what was postponed, when a window has waited too long.
    const changes = [...[...this.#windows.keys()].map(node => [node, Change.look] as const), ...this.#postponed]
    this.#windows.clear()
    this.#postponed.clear()
    this.#hold = 0
    for (const [node, change] of changes) node.changed(change)
    return false
  }
}
