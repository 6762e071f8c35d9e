import { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import { MoneyItem } from '#ui/widgets/moneyItem'

/** An animated figure that repeats one motion, with its feet at x, y. It ends with its place. */
export function playFigure(place: TUINode, figureId: number, motion: string, { x = 0, y = 0, scale = 1 } = {}): void {
  const figure = place.own(place.component!.addChild(new SpineEffect()))
  figure.setPosition(x, y)
  figure.scaleX = figure.scaleY = scale
  figure.setResId(figureId)
  figure.play(motion)
}

export function addMoneyBar(place: TUINode, payType: number, onAdd: () => void): MoneyItem {
  const bar = new MoneyItem(place)
  bar.setInfo(payType)
  bar.setAddBtnCallBack(onAdd)
  return bar
}
