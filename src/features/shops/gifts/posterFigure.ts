import { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'

/** Adds an idle figure with its feet at x, y. It is empty until `setResId` is called, and is disposed with its layer. */
export function posterFigure(layer: TUINode, x: number, y: number, scale = 1): SpineEffect {
  const figure = layer.component!.addChild(new SpineEffect())
  figure.setPosition(x, y)
  figure.setScale(scale, scale)
  figure.play('idle')
  return figure
}
