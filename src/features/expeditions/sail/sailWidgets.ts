import { configHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { addItem } from '#ui/cells/showItem'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'
import { boxAwardIds } from './sailRules'

export const THREE = [0, 1, 2] as const

export const lightStar = (star: TUIImage, isLit: boolean): void => star.setCommonSkin(isLit ? 'xingxing01' : 'xingxingkong1')

/** Lights so many of the stars. */
export function lightStars(stars: readonly TUIImage[], count: number): void {
  for (const [i, star] of stars.entries()) lightStar(star, i < count)
}

const PREVIEW_MARGIN = 20
/** A new line starts after the box that brings the line to this many items. */
const FIRST_LINE = 4

/** The content of star boxes on a background of fitting size. */
export class BoxPreview {
  private cells: ItemGrid[] = []

  constructor(
    readonly layer: TUINode<Layout<'bg:img' | 'cellPos:box'>>,
    private readonly scale: number,
    private readonly step: number,
  ) {
    layer.setTouchEnable(true)
    layer.hide()
  }

  show(copyId: number, boxes: readonly number[], isClaimed: (box: number) => boolean = () => false): void {
    const lines: ItemGrid[][] = [[]]
    for (const cell of this.cells) cell.dispose()
    for (const box of boxes) {
      if (lines.length === 1 && lines[0].length >= FIRST_LINE) lines.push([])
      const line = lines.at(-1)!
      for (const item of configHub.awardTemplateList.getPropsByIds(boxAwardIds(copyId, box))) {
        const cell = addItem(this.layer.ui.cellPos, item, this.scale, line.length * this.step, (lines.length - 1) * this.step)
        cell.setSelect(isClaimed(box), true)
        line.push(cell)
      }
    }
    this.cells = lines.flat()
    const width = Math.max(...lines.map(line => line.length)) * this.step + PREVIEW_MARGIN
    for (const node of [this.layer, this.layer.ui.bg]) node.setSize(width, lines.length * this.step + PREVIEW_MARGIN)
    this.layer.show()
  }

  hide(): void {
    this.layer.hide()
  }
}
