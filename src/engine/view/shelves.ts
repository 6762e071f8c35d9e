/** The space of one box on a shelf. */
export interface Slot {
  readonly shelf: Shelf
  readonly x: number
  readonly width: number
}

/** A row of boxes across the whole page. An empty one may be split, or merged with empty neighbours. */
export interface Shelf {
  readonly top: number
  height: number
  used: number
  /** Start and end of each free stretch, from left to right. */
  free: number[]
}

/** A shelf is at most this many times as high as a box on it. */
const WASTE = 1.25

/** Allocates space for many small boxes on one page. */
export class Shelves {
  readonly #width: number
  /** The shelves from top to bottom, which cover the whole page. */
  #shelves: Shelf[]

  constructor(width: number, height: number) {
    this.#width = width
    this.#shelves = [this.#empty(0, height)]
  }

  take(width: number, height: number): Slot | null {
    if (width > this.#width) return null
    let best: Shelf | null = null
    let at = -1
    for (const shelf of this.#shelves) {
      if (shelf.used === 0 || shelf.height < height || shelf.height > height * WASTE) continue
      if (best && best.height <= shelf.height) continue
      const gap = tightest(shelf.free, width)
      if (gap >= 0) {
        best = shelf
        at = gap
      }
    }
    if (!best) {
      best = this.#clear(height)
      at = 0
    }
    if (!best) return null
    const { free } = best
    const x = free[at]
    if (free[at + 1] - x === width) free.splice(at, 2)
    else free[at] += width
    best.used++
    return { shelf: best, x, width }
  }

  put(slot: Slot): void {
    const { shelf, x, width } = slot
    const { free } = shelf
    let at = 0
    while (at < free.length && free[at] < x) at += 2
    free.splice(at, 0, x, x + width)
    // Merges adjacent stretches.
    if (free[at + 2] === free[at + 1]) free.splice(at + 1, 2)
    if (at > 0 && free[at - 1] === free[at]) free.splice(at - 1, 2)
    if (--shelf.used === 0) this.#join(this.#shelves.indexOf(shelf))
  }

  #empty = (top: number, height: number): Shelf => ({ top, height, used: 0, free: [0, this.#width] })

  /** Splits a new shelf off the empty one whose height fits best. */
  #clear(height: number): Shelf | null {
    let index = -1
    for (const [i, shelf] of this.#shelves.entries())
      if (shelf.used === 0 && shelf.height >= height && (index < 0 || shelf.height < this.#shelves[index].height)) index = i
    if (index < 0) return null
    const shelf = this.#shelves[index]
    const rest = shelf.height - height
    if (rest > 0) this.#shelves.splice(index + 1, 0, this.#empty(shelf.top + height, rest))
    shelf.height = height
    return shelf
  }

  #join(at: number): void {
    const shelves = this.#shelves
    let first = at
    let last = at
    while (shelves[first - 1]?.used === 0) first--
    while (shelves[last + 1]?.used === 0) last++
    const height = shelves[last].top + shelves[last].height - shelves[first].top
    shelves.splice(first, last - first + 1, this.#empty(shelves[first].top, height))
  }
}

/** The narrowest free stretch that is wide enough, or -1. */
function tightest(free: readonly number[], width: number): number {
  let best = -1
  for (let at = 0; at < free.length; at += 2) {
    const room = free[at + 1] - free[at]
    if (room >= width && (best < 0 || room < free[best + 1] - free[best])) best = at
  }
  return best
}
