import { managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'

/** What a screen has beyond the design height when the figure is twice as large. */
const DOUBLED = 640

/** A poster grows with a tall screen: its figure grows with it, from the place where it stands. */
export function growFigure(figure: TUIImage): void {
  const more = managerHub.uiManager.getAdaptChangeH() / DOUBLED
  const { x: width, y: height } = figure.getSize()
  const { x, y } = figure.getPosition()
  figure.setScale(1 + more, 1 + more)
  figure.setPosition(x - (width * more) / 2, y - height * more)
}
