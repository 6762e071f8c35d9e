import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'

const [SHOWN_MS, CYCLE_MS] = [3000, 13_000]
const FADE_PER_FRAME = 0.05
const GLOW = [510010, 132, 38, 1.05] as const

/** Shows the player of rank four where the next opponents are, with a glowing button and a blinking bubble. */
export class TopThreeHint extends Owner {
  private glow: EffectObj2D | null = null
  private elapsed = 0
  private alpha = 0

  constructor(
    private readonly button: TUINode,
    private readonly bubble: readonly TUINode[],
  ) {
    super()
  }

  start(): void {
    this.glow ??= this.button.spawnEffect(...GLOW)
    this.beginCycle()
    this.startTick(this.onTick)
  }

  stop(): void {
    this.glow?.dispose()
    this.glow = null
    this.stopTick(this.onTick)
    this.setAlpha(0)
  }

  private beginCycle(): void {
    this.elapsed = 0
    this.setAlpha(1)
  }

  private onTick(ms: number): void {
    this.elapsed += ms
    if (this.elapsed >= CYCLE_MS) this.beginCycle()
    else if (this.elapsed >= SHOWN_MS && this.alpha > 0) this.setAlpha(this.alpha - FADE_PER_FRAME)
  }

  private setAlpha(alpha: number): void {
    this.alpha = alpha
    for (const node of this.bubble) {
      node.setAlpha(alpha)
      node.setVisible(alpha > 0)
    }
  }

  dispose(): void {
    this.endStarted()
  }
}
