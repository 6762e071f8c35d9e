import { dataHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import type { PartOf } from '#view'
import { minePicture } from './minePicture'

type View = typeof import('./mineMainPanel.view').default

/** What is dragged; 0 to 5 are the carts of the rows. */
export const YAO_Type = 10
export const DAO_Type = 11

/** The squares over the cells that a tool would hit. */
export class MineToolRange {
  private readonly squares: TUIImage[] = []
  private canUse = true

  constructor(
    private readonly layer: TUINode,
    content: TUINode,
  ) {
    for (
      let square = layer.findChild('select0', 'Image');
      square;
      square = layer.findChild(`select${this.squares.length}`, 'Image')
    )
      this.squares.push(square)
    layer.setParent(content.component)
  }

  setCanUse(flag: boolean): void {
    if (flag === this.canUse) return
    this.canUse = flag
    for (const square of this.squares) square.setSkin(minePicture(flag ? 'board_HYWBDKzhezhao01' : 'board_HYWBDKzhezhao02'))
  }

  setVisible(flag: boolean): void {
    this.layer.setVisible(flag)
  }

  setPosition(x: number, y: number): void {
    this.layer.setPosition(x, y)
  }
}

/** The tool under the finger, with its range on the board. */
export class MineDragElement {
  private kind = DAO_Type
  private isByTap = false

  constructor(
    private readonly node: TUINode<PartOf<View, 'dragLayer'>>,
    private readonly ranges: Readonly<Record<'sickle' | 'bomb' | 'cart', MineToolRange>>,
  ) {}

  private get range(): MineToolRange {
    return this.ranges[this.kind === DAO_Type ? 'sickle' : this.kind === YAO_Type ? 'bomb' : 'cart']
  }

  /** For a tapped cart only the range is shown, not the cart. */
  setType(kind: number, isByTap = false): void {
    const { ui } = this.node
    this.hide()
    this.kind = kind
    this.isByTap = isByTap
    this.node.show()
    ui.dao.setVisible(!isByTap && kind === DAO_Type)
    ui.yao.setVisible(!isByTap && kind === YAO_Type)
    ui.car.setVisible(!isByTap && kind < YAO_Type)
    ui.jinIcon.hide()
  }

  /** Sets the position of the node's middle. */
  setPosition(x: number, y: number): void {
    const size = this.node.getSize()
    this.node.setPosition(x - size.x / 2, y - size.y / 2)
  }

  /** `x` and `y`: corner of the target cell on the board. `scroll`: how far the board's content has moved. */
  setRangePosition(x: number, y: number, scroll: number): void {
    const { ITEM_WIDTH, ITEM_HEIGH } = dataHub.mineInfo
    if (this.kind === DAO_Type) this.range.setPosition(x + scroll, y)
    else if (this.kind === YAO_Type) this.range.setPosition(x - 2 * ITEM_WIDTH + scroll, y - 2 * ITEM_HEIGH)
    else this.range.setPosition(scroll, y - ITEM_HEIGH)
  }

  setIsInside(flag: boolean): void {
    if (!flag) this.setCanUse(false)
    this.range.setVisible(flag)
  }

  setCanUse(flag: boolean): void {
    if (!this.isByTap) this.node.ui.jinIcon.setVisible(!flag)
    this.range.setCanUse(flag)
  }

  hide(): void {
    this.node.hide()
    for (const range of Object.values(this.ranges)) range.setVisible(false)
  }
}
