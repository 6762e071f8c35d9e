import type { Align } from '#engine'

/** Where the cells of a list stand: rows of equally many, from top to bottom. */
export class ListGrid {
  count = 0
  /** Cells in a row. */
  lineNum = 1
  itemW = 0
  itemH = 0
  gapW = 0
  gapH = 0
  halign: Align = 'left'
  padding = { top: 0, right: 0, bottom: 0, left: 0 }

  get width(): number {
    return this.lineNum * (this.itemW + this.gapW) - this.gapW + this.padding.left + this.padding.right
  }

  get height(): number {
    const rows = Math.ceil(this.count / this.lineNum)
    return (rows - 1) * this.gapH + rows * this.itemH + this.padding.top + this.padding.bottom
  }

  y(index: number): number {
    return Math.floor(index / this.lineNum) * (this.itemH + this.gapH) + this.padding.top
  }

  /** The x of a cell in a list of this width. */
  x(index: number, width: number): number {
    const step = this.itemW + this.gapW
    const column = index % this.lineNum
    if (this.halign === 'left') return column * step + this.padding.left
    if (this.halign === 'right') return width - (column + 1) * step + this.padding.left
    const cells = this.cellsInRow(index)
    const half = cells % 2 === 1 ? (cells * step) / 2 : (cells / 2) * this.itemW
    return width / 2 - half + column * step
  }

  private cellsInRow(index: number): number {
    const rest = this.count % this.lineNum
    return rest !== 0 && index + 1 > this.count - rest ? rest : this.lineNum
  }

  /** The first and last cell that must exist: the visible rows, two more below and one cell. */
  window(scrollY: number, height: number): [start: number, end: number] {
    const row = this.itemH + this.gapH
    const start = Math.max(Math.floor((scrollY - this.padding.top) / row) * this.lineNum, 0)
    const rows = Math.ceil(height / row) + 1
    return [start, Math.min(rows * this.lineNum + start + this.lineNum, this.count + 1)]
  }
}
