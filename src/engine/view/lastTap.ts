import { meantBy } from '../2d/hitTest'
import type { Node2D } from '../2d/node'
import type { Touch } from '../2d/touch'

/** Design pixels within which two taps mean the same place. */
const NEAR = 30

/** Names from a node up: those of a list's row stay when it is made anew. */
function pathOf(node: Node2D): string {
  let path = ''
  for (let one: Node2D | null = node; one; one = one.parent) path += `${one.name}/`
  return path
}

/**
 * Until a picture shows what a tap has changed, the player still sees what he has touched. The second tap of a quick finger is
 * not meant for the button that takes its place, nor for what lay below it.
 */
export class LastTap {
  readonly #root: Node2D
  #press: { touch: Touch; meant: Node2D; path: string } | null = null
  #node: Node2D | null = null
  #path = ''
  #x = 0
  #y = 0
  /** When a picture first showed the screen after it. */
  #shown = 0

  constructor(root: Node2D) {
    this.#root = root
    root.on('press', touch => {
      const meant = meantBy(touch.target)
      this.#press = { touch, meant, path: pathOf(meant) }
    })
    root.on('click', touch => {
      if (touch.target === root || this.#press?.touch !== touch) return
      this.#node = this.#press.meant
      this.#path = this.#press.path
      this.#x = touch.stageX
      this.#y = touch.stageY
      this.#shown = Number.POSITIVE_INFINITY
    })
  }

  /** What is on the screen is the present state. */
  draw(): void {
    if (this.#shown === Number.POSITIVE_INFINITY) this.#shown = performance.now()
  }

  /** Whether a finger that came to this point at that time meant what was touched last, and would touch something else now. */
  isFollowedBy(hit: Node2D, x: number, y: number, time: number): boolean {
    const meant = meantBy(hit)
    if (time >= this.#shown || meant === this.#node || Math.hypot(x - this.#x, y - this.#y) > NEAR) return false
    return this.#node!.isShownIn(this.#root) || pathOf(meant) !== this.#path
  }
}
