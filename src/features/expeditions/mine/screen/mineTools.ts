/*
 * Turns taps and drags on cells, tool buttons and carts into requests to the server. A gesture
 * first sets the tool type and the target cell, and then `checkCanUseViewShow` colours the range
 * and, on commit, sends the request or shows the refusal. Taps on a cart need a second tap to
 * commit, and drags commit on the drop. After a request the selection goes back to the sickle.
 * Gestures are ignored while the board takes no input.
 */
import type { Touch } from '#engine'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { SIZE } from '../mineGrid'
import { cellRefusal, stockRefusal } from '../mineRules'
import type { MineBoard } from './mineBoard'
import type { MineCart } from './mineCart'
import type { MineCellView } from './mineCellView'
import { DAO_Type, MineDragElement, MineToolRange, YAO_Type } from './mineDragElement'

type View = typeof import('./mineMainPanel.view').default

/**
 * The frame is 149 high and a cart 135, so 7 above leaves 7 below.
 */
const CART_FRAME_ABOVE = 7

/** Turns taps and drags into tool requests. */
export class MineTools {
  /** The selected tool, marked with a frame. */
  private chosen = dataHub.mineInfo.DAO_Type
  /**
   * The type the next request would carry. It differs from `chosen` while a cart is used, since
   * carts have no button to select.
   */
  private _sendType = this.chosen
  /** Target cell as column and row of the screen, from 0. */
  private target: { column: number; row: number } | null = null
  /**
   * A cart's row from 0, or `YAO_Type` or `DAO_Type`; null when nothing is dragged. Row 0 is a
   * valid kind, so test against null and not for truth.
   */
  private draggedKind: number | null = null
  /**
   * The cart that waits for its second tap. Taps on cells do nothing until it is dropped.
   */
  private tappedCart: MineCart | null = null
  private readonly dragElement: MineDragElement

  constructor(
    private readonly panel: TUINode<View>,
    private readonly board: MineBoard,
    private readonly carts: readonly MineCart[],
  ) {
    const { ui } = panel
    const cells = ui['center/content/cells']
    this.dragElement = new MineDragElement(ui.dragLayer, {
      sickle: new MineToolRange(ui.daoBoardLayer, cells),
      bomb: new MineToolRange(ui.boonBoardLayer, cells),
      cart: new MineToolRange(ui.carBoardLayer, cells),
    })
    this.connect(ui['down/daoBtn'], DAO_Type, () => this.choose(dataHub.mineInfo.DAO_Type))
    this.connect(ui['down/boonBtn'], YAO_Type, () => this.choose(dataHub.mineInfo.BOON_Type))
    // A cart's row serves as its drag kind, which works as long as rows stay below `YAO_Type`.
    for (const cart of carts) this.connect(cart.image, cart.rowIndex, () => this.tapCart(cart))
  }

  private connect(source: TUINode, kind: number, tap: () => void): void {
    const node = source.component!
    source.addTouchCallBack(tap)
    node.on('dragStart', () => this.startDrag(kind))
    node.on('drag', touch => this.drag(touch))
    node.on('dragEnd', () => this.drop())
  }

  /** The state after opening: the sickle is selected and nothing is dragged. */
  reset(): void {
    this.endDrag()
    this.choose(dataHub.mineInfo.DAO_Type)
  }

  /**
   * Selects a tool and clears a waiting cart first, which also brings the selection frame back.
   */
  private choose(tool: number): void {
    const { ui } = this.panel
    const { x, y } = ui[tool === dataHub.mineInfo.DAO_Type ? 'down/daoBtn' : 'down/boonBtn'].getPosition()
    this.dropTappedCart()
    this.chosen = this._sendType = tool
    ui['down/selectImg'].setPosition(x - 1, y - 1)
  }

  // ---- taps

  tapCell(view: MineCellView): void {
    if (this.tappedCart || !this.board.takesInput) return
    // An earlier cart gesture may have left the cart type here.
    this._sendType = this.chosen
    this.target = { column: view.getIndexX(), row: view.getIndexY() }
    this.checkCanUseViewShow(true)
  }

  /** The first tap shows where the cart would go, the second sends it. */
  private tapCart(cart: MineCart): void {
    if (!this.board.takesInput) return
    const { ui } = this.panel
    // Must be read before `dropTappedCart` clears the field, or no tap would count as the second.
    const isSecondTap = cart === this.tappedCart
    this.dropTappedCart()
    this._sendType = dataHub.mineInfo.CAR_Type
    this.target = { column: 0, row: cart.rowIndex }
    if (!isSecondTap) {
      this.tappedCart = cart
      cart.play()
      ui['down/selectImg'].hide()
      ui['center/carSelect'].show()
      ui['center/carSelect'].setPosition(null, cart.getComponent().y - CART_FRAME_ABOVE)
      this.dragElement.setType(cart.rowIndex, true)
      this.showRange()
    }
    // The first tap just colours the range. The second commits, and the cart is no longer waiting
    // even if the request is refused.
    this.checkCanUseViewShow(isSecondTap)
  }

  dropTappedCart(): void {
    this.tappedCart?.stop()
    this.tappedCart = null
    this.dragElement.hide()
    this.panel.ui['center/carSelect'].hide()
    this.panel.ui['down/selectImg'].show()
  }

  // ---- drags

  private startDrag(kind: number): void {
    if (!this.board.takesInput) return
    const { mineInfo } = dataHub
    // `choose` drops a waiting cart by itself. The other branch has to do so, because a cart
    // leaves `chosen` as it is.
    if (kind >= YAO_Type) this.choose(kind === DAO_Type ? mineInfo.DAO_Type : mineInfo.BOON_Type)
    else {
      this.dropTappedCart()
      this._sendType = mineInfo.CAR_Type
    }
    // Without a target a drop does nothing, so letting go before reaching the field costs no tool.
    this.target = null
    this.dragElement.setType(kind)
    this.pickUp(kind)
  }

  /** Hides the icon of the tool that is dragged now, and shows that of the tool dragged before. */
  private pickUp(kind: number | null): void {
    const { ui } = this.panel
    // Showing comes before hiding, so a cart picked up again in its own row ends up hidden. The
    // other kinds are no index of a cart, hence the optional calls.
    if (this.draggedKind !== null) this.carts[this.draggedKind]?.show()
    if (kind !== null) this.carts[kind]?.hide()
    this.draggedKind = kind
    ui['down/daoBtn/icon'].setVisible(kind !== DAO_Type)
    ui['down/boonBtn/icon'].setVisible(kind !== YAO_Type)
  }

  private drag({ stageX, stageY }: Touch): void {
    // `startDrag` may have refused the gesture, but its later events still arrive.
    if (this.draggedKind === null) return
    const { ITEM_WIDTH, ITEM_HEIGH } = dataHub.mineInfo
    const pointer = this.panel.component!.fromStage(stageX, stageY)
    this.dragElement.setPosition(pointer.x, pointer.y)
    // Two coordinate spaces are needed: the panel's for the dragged icon, the content's for
    // finding the cell.
    const { x, y } = this.panel.ui['center/content'].component!.fromStage(stageX, stageY)
    const isCart = this.draggedKind < YAO_Type
    // Carts stand left of the cells, so for them the area begins at the panel's left edge. A
    // pointer 50 from that edge is inside for a cart and outside for the other tools.
    const isInside = (isCart ? pointer.x : x) >= 0 && x < SIZE * ITEM_WIDTH && y >= 0 && y < SIZE * ITEM_HEIGH
    if (!isInside) {
      this.target = null
      this.dragElement.setIsInside(false)
      return
    }
    // With cells of 100 by 135, x 250 and y 300 give column 2, row 2. A cart has column 0 wherever
    // it is held along its row.
    const column = isCart ? 0 : Math.floor(x / ITEM_WIDTH)
    const row = Math.floor(y / ITEM_HEIGH)
    // Nothing to redraw within the same cell. After leaving the field the target is null, so
    // coming back to the same cell shows the range again.
    if (column === this.target?.column && row === this.target.row) return
    this.target = { column, row }
    // Dragging to another row swaps the cart: the one of the new row is hidden and the former one
    // returns.
    if (isCart) this.pickUp(row)
    this.showRange()
    this.checkCanUseViewShow(false)
  }

  private drop(): void {
    if (this.draggedKind === null) return
    // Must come before `endDrag`, which clears the target.
    this.checkCanUseViewShow(true)
    this.endDrag()
  }

  private endDrag(): void {
    this.pickUp(null)
    this.target = null
    this.dragElement.hide()
  }

  /**
   * Needs a target. Column 2, row 2 is put at 200, 270 with cells of 100 by 135, and the board's
   * scroll is handed over with it.
   */
  private showRange(): void {
    const { ITEM_WIDTH, ITEM_HEIGH } = dataHub.mineInfo
    const { column, row } = this.target!
    this.dragElement.setIsInside(true)
    this.dragElement.setRangePosition(column * ITEM_WIDTH, row * ITEM_HEIGH, this.board.scroll)
  }

  // ---- requests

  /** Colours the range by whether the tool can act on the target. With `commit` the tool acts, or the player is told why not. */
  private checkCanUseViewShow(commit: boolean): void {
    // Checked again here because the board may have stopped taking input during a drag.
    if (!this.target || !this.board.takesInput) return
    const { mineInfo } = dataHub
    // With 20 metres done, screen column 0 is mine column 21. The hidden half of a chest has
    // column -1 and gives 20. The record is looked up there, and 21 is sent.
    const column = mineInfo.currentMetres + this.target.column + 1
    const row = this.target.row + 1
    const cell = mineInfo.recordAt(column, row)
    const blocked = cellRefusal(this._sendType, cell)
    this.dragElement.setCanUse(!blocked)
    if (!commit) return
    // On a cell of type 1 the request is for the award, whichever tool was used, and the stock is
    // checked for that type. The cell itself was judged by the tool.
    const tool = cell?.type === 1 ? mineInfo.AWARD_Type : this._sendType
    // Stock is looked at just on commit, so a green range does not tell that the tool is in stock.
    const refusal = blocked ?? stockRefusal(tool)
    // If half of a chest has scrolled out of sight, a column of the visible half is sent.
    if (refusal) managerHub.tipsManager.showFloatDesc(...refusal)
    else this.send(tool, Math.max(column, mineInfo.currentMetres + 1), row)
  }

  /**
   * The team has no target cell, so column and row are sent as 0.
   */
  sendCartTeam(): void {
    this.send(dataHub.mineInfo.CAR_TEAM_Type, 0, 0)
  }

  private send(tool: number, column: number, row: number): void {
    managerHub.copyMessageSender.sendMineFunc(tool, column, row)
    this.choose(dataHub.mineInfo.DAO_Type)
  }
}
