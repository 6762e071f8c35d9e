import type { TUINode } from './tuiNode'

const SCALE = 1.1

/** Grows a node while it is pressed. */
export class PressScale {
  isClickScale = false
  scaleParams = SCALE

  constructor(private readonly node: TUINode) {}

  /** Switches the scaling on or off. The anchor moves to the centre either way. */
  turn(flag: boolean): void {
    this.isClickScale = flag
    this.scaleParams = SCALE
    this.node.setAnchor(0.5, 0.5)
  }

  setFactor(factor?: number): void {
    this.scaleParams = factor || SCALE
  }

  down(): void {
    if (!this.isClickScale || this.node.isPressed) return
    const { x, y } = this.node.getScale()
    this.node.setScale(x * this.scaleParams, y * this.scaleParams)
  }

  up(): void {
    if (!this.isClickScale || !this.node.isPressed) return
    const { x, y } = this.node.getScale()
    this.node.setScale(x / this.scaleParams, y / this.scaleParams)
  }
}
