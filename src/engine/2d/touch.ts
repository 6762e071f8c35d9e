import type { Node2D } from './node'

export type TouchType = 'press' | 'release' | 'leave' | 'click' | 'dragStart' | 'drag' | 'dragEnd'

/** One touch event on its way from the touched node up to the root. Valid during the call. */
export class Touch {
  type: TouchType = 'press'
  /** Tells fingers apart. */
  id = 0
  stageX = 0
  stageY = 0
  /** The deepest node touched, null for the bare stage. */
  target: Node2D | null = null
  /** The node whose listeners run now. */
  current: Node2D | null = null
  stopped = false

  /** Parents don't hear of it; the root, which stands for the whole stage, always does. */
  stop(): void {
    this.stopped = true
  }
}
