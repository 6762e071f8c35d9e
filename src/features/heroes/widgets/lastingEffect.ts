import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'

/** An endless effect that can be shown and hidden on a node. It is created when first shown and disposed with the node. */
export class LastingEffect {
  private effect: EffectObj2D | null = null

  constructor(
    private readonly figureId: number,
    private readonly x: number,
    private readonly y: number,
    private readonly scaleX = 1,
    private readonly scaleY = scaleX,
  ) {}

  showOn(node: TUINode, isShown: boolean): void {
    if (isShown && !this.effect) {
      this.effect = node.spawnEffect(this.figureId, this.x, this.y)
      this.effect?.setScale(this.scaleX, this.scaleY)
    }
    this.effect?.setVisible(isShown)
  }
}

/** The glow around a `oneKeyButton` that can be used. */
export const oneKeyGlow = () => new LastingEffect(510010, 86, 24, 0.74)
