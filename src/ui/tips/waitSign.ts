import type { Node2D } from '#engine'
import { FloatTip } from './floatTip'

/** A message that stays for as long as the game waits. */
export class WaitSign extends FloatTip {
  constructor(layer: Node2D) {
    super()
    this.setParent(layer)
  }

  override initPool(): void {
    this._sign = 'WaitSign'
  }

  override updateState(): void {
    super.updateState()
    this.setAlpha(1)
    // Below the messages that come and go.
    this.component!.setEdges({ centerX: 0, centerY: -130 })
  }
}
