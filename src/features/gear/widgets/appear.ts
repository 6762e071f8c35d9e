import type { TUINode } from '#ui/kit/tuiNode'

const FROM = 0.8
const DURATION_MS = 500

/** Fades in a new cell of a list, while the cell or a part of it grows from its middle. */
export function appear(cell: TUINode, growing: TUINode = cell): void {
  cell.playAlphaAnim(FROM, 1, DURATION_MS)
  growing.setAnchor(0.5, 0.5)
  growing.playScaleAnim(FROM, 1, DURATION_MS)
}
