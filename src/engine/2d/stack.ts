import { Node2D } from './node'

/**
 * Keeps its visible children below one another by their real heights. The first child is the background: like the node itself, it
 * is as high as all others together.
 */
export class Stack extends Node2D {
  #gap = 0
  #pad = 0
  #busy = true

  /** Pixels between children, and above and below them all. Arranges from now on. */
  start(gap: number, pad: number): void {
    this.#gap = gap
    this.#pad = pad
    this.#busy = false
    this.#arrange()
  }

  override childChanged(): void {
    if (!this.#busy) this.#arrange()
  }

  #arrange(): void {
    this.#busy = true
    const [background, ...rows] = this.children
    let y = this.#pad
    for (const row of rows) {
      if (!row.visible) continue
      const height = row.height * Math.abs(row.scaleY)
      row.y = y + height * row.anchorY
      y += height + this.#gap
    }
    const height = Math.max(y - this.#gap + this.#pad, 0)
    if (background) background.height = height
    this.height = height
    this.#busy = false
  }
}
