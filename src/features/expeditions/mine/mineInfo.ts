import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { platform } from '#core/platform'
import { configHub, managerHub } from '#hubs'
import type { MineAutoMessage, MineFuncMessage, MineItemsMessage, MineMapMessage } from './messages'
import { chestCorner, isInWindow, neighbours, SIZE } from './mineGrid'
import { MineItemInfo } from './mineItemInfo'

const WINDOW = Array.from({ length: SIZE }, (_, i) => i + 1)
/** Milliseconds after which another tool may be used if the server has not answered. */
const PATIENCE = 5000

const keyOf = (column: number, row: number) => column * 10 + row
const pairs = (awards: readonly { itemId: number; count: number }[]) =>
  awards.map(({ itemId, count }) => [itemId, count] as const)

/** The visible part of the mine, and the tool that is in use. */
export class MineInfo extends EventDispatcherBase {
  // Tools
  readonly DAO_Type = 1
  readonly BOON_Type = 2
  readonly CAR_Type = 3
  readonly AWARD_Type = 4
  readonly CAR_TEAM_Type = 5
  readonly AUTO_Type = 6
  // Size of a cell on the screen
  readonly ITEM_WIDTH = 100
  readonly ITEM_HEIGH = 135

  /** When the next sickle comes, in seconds of server time. */
  liandaoReplyTime = 0
  /** When the cart team is ready again; 0 = it is. */
  carTeamUseTime = 0
  /** Columns that lie behind the player. */
  currentMetres = 0
  /** Cells by column and row. The four cells of an award block share one record. */
  readonly currentAllList = new Map<number, MineItemInfo>()

  // The tool whose answer has not been shown yet. Until then no other tool can be used.
  currentPlayMotionType: number | null = null
  currentPlayMotionX: number | null = null
  currentPlayMotionY: number | null = null

  // Red dots that were already shown since the log-in.
  carRedFirst = false
  boonRedFirst = false
  carTeamRedFirst = false

  updateReplyTime({ liandaoReplyTime, carTeamUseTime }: Infer<typeof MineItemsMessage>): void {
    this.liandaoReplyTime = liandaoReplyTime
    this.carTeamUseTime = carTeamUseTime
    this.event(EventType.Mine_Time_Reply_Update)
  }

  showMapInfo({ reset, currentMetres, cells }: Infer<typeof MineMapMessage>): void {
    if (reset === 0) this.currentAllList.clear()
    this.currentMetres = currentMetres
    const added: MineItemInfo[] = []
    for (const { column, row, state } of cells)
      this.currentAllList.set(
        keyOf(column, row),
        state >= configHub.mineTemplateList.AWARD_ID
          ? this.blockOf(column, row, state, added)
          : this.make(0, column, row, state, added),
      )
    this.checkItemInfoInLight(added)
    this.event(EventType.Mine_Map_Update, [reset, added])
  }

  /** Stores the cells that a tool has changed. Carts show the changes themselves when they reach the cells. */
  itemChangeUpdate({ cells }: Infer<typeof MineFuncMessage>): void {
    platform.timer.clear(this, this.endMotion)
    const type = this.currentPlayMotionType
    const showsNow = type !== this.CAR_Type && type !== this.CAR_TEAM_Type
    for (const { column, row, state } of cells) this.getItemInfo(column, row)?.changeId(state, showsNow)
    this.checkItemInfoInLight()
    this.event(EventType.Mine_Func_Update, [cells.flatMap(cell => pairs(cell.awards))])
    this.endUnseenMotion()
  }

  autoReturnBack({ awards }: Infer<typeof MineAutoMessage>): void {
    platform.timer.clear(this, this.endMotion)
    this.currentPlayMotionType = this.AUTO_Type
    for (const cell of this.currentAllList.values()) {
      cell.setIsLight(true)
      cell.changeId(0, false)
    }
    this.event(EventType.Mine_Auto_Return_Update, [pairs(awards)])
    this.endUnseenMotion()
  }

  /** Locks the tools until the answer is shown. The timer unlocks them if the answer is lost with the connection. */
  startMotion(type: number, column: number, row: number): void {
    this.currentPlayMotionType = type
    this.currentPlayMotionX = column
    this.currentPlayMotionY = row
    platform.timer.once(PATIENCE, this, this.endMotion)
  }

  /** Unlocks the tools after the answer was shown, or when nothing will show it. */
  endMotion(): void {
    platform.timer.clear(this, this.endMotion)
    this.currentPlayMotionType = this.currentPlayMotionX = this.currentPlayMotionY = null
  }

  /** The record of a cell, even if its column lies behind the player. */
  recordAt(column: number, row: number): MineItemInfo | undefined {
    return this.currentAllList.get(keyOf(column, row))
  }

  /** The records of the visible cells; a chest is listed once. */
  getWindow(): MineItemInfo[] {
    return [...new Set(WINDOW.flatMap(i => WINDOW.flatMap(row => this.recordAt(this.currentMetres + i, row) ?? [])))]
  }

  /** The record of a cell. If it has none and `added` is given, the cell is stored as dug and added to that list. */
  getItemInfo(column: number, row: number, added?: MineItemInfo[]): MineItemInfo | undefined {
    if (column <= this.currentMetres || row > SIZE) return undefined
    const key = keyOf(column, row)
    const known = this.currentAllList.get(key)
    if (known || !added) return known
    const cell = this.make(0, column, row, 0, added)
    this.currentAllList.set(key, cell)
    return cell
  }

  /** Light enters at the left, spreads through dug cells and also lights their neighbours. */
  checkItemInfoInLight(added?: MineItemInfo[]): void {
    const open = new Map<number, [column: number, row: number]>()
    for (const row of WINDOW)
      for (const i of WINDOW) {
        const column = this.currentMetres + i
        const cell = this.getItemInfo(column, row, added)
        cell?.setIsLight(false)
        if (i === 1 && cell?.stateId === 0) open.set(keyOf(column, row), [column, row])
      }
    // This loop also visits the cells that it adds to `open`.
    for (const [column, row] of open.values())
      for (const [x, y] of neighbours([column, row])) {
        if (isInWindow(this.currentMetres, [x, y]) && this.getItemInfo(x, y)?.stateId === 0 && !open.has(keyOf(x, y)))
          open.set(keyOf(x, y), [x, y])
      }
    for (const [column, row] of open.values()) this.checkNearlyLight(column, row)
  }

  checkNearlyLight(column: number, row: number): void {
    this.getItemInfo(column, row)?.setIsLight(true)
    for (const [x, y] of neighbours([column, row]))
      if (isInWindow(this.currentMetres, [x, y])) this.getItemInfo(x, y)?.setIsLight(true)
  }

  /** Called when the tools in the bag have changed. */
  checkItemListUpdate(): void {
    this.event(EventType.Mine_Item_LIst_Update)
  }

  clear(): void {
    this.liandaoReplyTime = this.carTeamUseTime = this.currentMetres = 0
    this.currentAllList.clear()
    this.endMotion()
    this.carRedFirst = this.boonRedFirst = this.carTeamRedFirst = false
  }

  /** Unlocks the tools if the player has left the mine before the answer came. */
  private endUnseenMotion(): void {
    if (!managerHub.uiManager.hasShowPanel(PanelId.mineMainPanel)) this.endMotion()
  }

  private make(type: number, column: number, row: number, state: number, added: MineItemInfo[]): MineItemInfo {
    const cell = new MineItemInfo(type)
    cell.setInfo(column, row, state)
    added.push(cell)
    return cell
  }

  /** The single record of an award block, stored at its upper left cell. */
  private blockOf(column: number, row: number, state: number, added: MineItemInfo[]): MineItemInfo {
    const [left, top] = chestCorner(state, [column, row])
    const { AWARD_ID } = configHub.mineTemplateList
    const known = this.currentAllList.get(keyOf(left, top))
    if (known?.stateId === AWARD_ID) return known
    const block = this.make(1, left, top, AWARD_ID, added)
    this.currentAllList.set(keyOf(left, top), block)
    return block
  }
}
