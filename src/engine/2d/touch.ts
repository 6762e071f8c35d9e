import type { Node2D } from './node'

export type TouchType = 'press' | 'release' | 'leave' | 'click' | 'dragStart' | 'drag' | 'dragEnd'

/** One touch event on its way from the touched node up to the root. Valid during the call. */
export class Touch {
  type: TouchType = 'press'
  /** Tells fingers apart. */
  readonly id: number
  stageX = 0
  stageY = 0
  /** The deepest node touched, the root for the bare stage. */
  target: Node2D

  /** The node whose listeners run now. */
  current: Node2D | null = null
  stopped = false
  /** A long press or a repeat has answered the finger while it was down: letting go is no click. */
  isAnswered = false

  constructor(id: number, target: Node2D) {
    this.id = id
    this.target = target
  }

  /** Keeps the event from the parents of the current node. Only the root, which stands for the whole stage, still gets it. */
  stop(): void {
    this.stopped = true
  }
}
