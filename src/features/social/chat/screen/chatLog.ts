import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'
import { ChatMessageInfo, ShowType } from '../chatMessageInfo'
import { ChatMsgItem, ChatTimeItem, createChatRow } from './chatRows'
import { needsTimeRow } from './chatRules'

const GAP = 8
/** Rows within this distance of the visible area are also drawn, since titles and frames extend beyond their rows. */
const MARGIN = 40

interface Row {
  line: ChatMessageInfo
  node: TUINode
  /** `top` and `height` are 0 until the first layout after the row was added. */
  top: number
  height: number
}

/** The rows of a chat list. They have different heights, so this class places them instead of the list's grid. */
export class ChatLog {
  private rows: Row[] = []
  private height = 0

  constructor(private readonly list: TUIList) {}

  get newestTime(): number {
    return this.rows.at(-1)?.line.sendTime ?? 0
  }

  get oldestTime(): number {
    return this.rows[0]?.line.sendTime ?? 0
  }

  get scrollY(): number {
    return this.list.component!.scrollY
  }

  /** Whether its first rows have loaded and wait for their places. */
  get isUnplaced(): boolean {
    return this.rows.length > 0 && this.height === 0 && this.isLoaded
  }

  get isAtBottom(): boolean {
    return Math.ceil(this.scrollY) >= this.height - this.list.getViewportHeight()
  }

  has(line: ChatMessageInfo): boolean {
    return this.rows.some(row => row.line.isSameAs(line))
  }

  /** Adds a message, which stays invisible until `layOut`. */
  add(line: ChatMessageInfo, atBottom: boolean): void {
    const previous = atBottom ? this.newestTime : this.oldestTime
    const isTimed = !line.isSysMsg() && needsTimeRow(line.sendTime, previous)
    const added = (isTimed ? [ChatMessageInfo.timeRow(line.sendTime), line] : [line]).map(message => this.createRow(message))
    // A time row is above all messages of its time slot, so an older message of the same slot goes below it.
    const isBelowTime = !isTimed && this.rows[0]?.line.showType === ShowType.time
    this.rows.splice(atBottom ? this.rows.length : Number(isBelowTime), 0, ...added)
    if (!atBottom && isBelowTime) this.retime(line.sendTime)
  }

  private retime(sendTime: number): void {
    this.rows[0].node.dispose()
    this.rows[0] = this.createRow(ChatMessageInfo.timeRow(sendTime))
  }

  private createRow(line: ChatMessageInfo): Row {
    const node = createChatRow(line)
    node.hide()
    this.list.getItemNode().addNode(node)
    return { line, node, top: 0, height: 0 }
  }

  /** Places all rows. The visible rows keep their position on the screen, unless `toBottom` scrolls to the end. */
  layOut(toBottom: boolean): void {
    const anchor = this.rows.find(row => row.height > 0)
    const offset = this.scrollY - (anchor?.top ?? 0)
    if (!anchor && this.rows.length > 0) this.list.gatherCells()
    this.height = 0
    for (const row of this.rows) {
      if (row.node instanceof ChatMsgItem) row.node.fitToText()
      row.height = row.node.getSize().y
      if (row.height === 0) continue
      row.top = this.height
      row.node.setPosition(null, row.top)
      this.height += row.height + GAP
    }
    this.list.setContentViewSize(0, this.height)
    const y = offset + (anchor?.top ?? 0)
    if (toBottom) this.jumpToBottom()
    else if (y !== this.scrollY) this.list.component!.scrollTo(0, y)
    this.showRowsInSight()
  }

  /** A time gets its date when it is a day old. */
  updateTimes(): void {
    for (const { node } of this.rows) if (node instanceof ChatTimeItem && node.component) node.resetView()
  }

  /** Whether all prefabs have loaded. Rows without one are placed by a later layout. */
  get isLoaded(): boolean {
    return this.rows.every(row => row.node.component)
  }

  jumpToBottom(): void {
    this.list.component!.scrollTo(0, this.height)
  }

  showRowsInSight(): void {
    const from = this.scrollY - MARGIN
    const to = this.scrollY + this.list.getViewportHeight() + MARGIN
    for (const { node, top, height } of this.rows) node.setVisible(height > 0 && top < to && top + height > from)
  }

  clear(): void {
    for (const row of this.rows) row.node.dispose()
    this.rows = []
    this.layOut(true)
  }
}
