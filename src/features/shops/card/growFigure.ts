import { managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'

/** Pixels of height beyond the design height at which the figure is twice as large. */
const DOUBLED = 640

/** Enlarges a poster's figure on a tall screen, where the poster grows too. The figure's feet stay in their place. */
export function growFigure(figure: TUIImage): void {
  const more = managerHub.uiManager.getAdaptChangeH() / DOUBLED
  const { x: width, y: height } = figure.getSize()
  const { x, y } = figure.getPosition()
  figure.setScale(1 + more, 1 + more)
  figure.setPosition(x - (width * more) / 2, y - height * more)
}
