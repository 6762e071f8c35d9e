import type { ByteBuffer } from '#core/binary/byteBuffer'
import { platform } from '#core/platform'
import { configHub, managerHub } from '#hubs'
import type { TemplateList } from './templateList'
import { templateListNames } from './templateLists.table'

/** Milliseconds after which a frame begins no further table: on slow devices the whole file takes several frames. */
const SHARE = 10

/** Throws unless the tables end exactly at the end of the file: a download may be cut off, or be an error page. */
export function checkTableFile(buffer: ByteBuffer): void {
  buffer.readInt32()
  for (let left = buffer.readInt16(); left > 0; left--) {
    buffer.readInt16()
    const length = buffer.readInt32()
    buffer.pos += length
  }
  if (buffer.pos !== buffer.length) throw new Error('the table file is damaged')
}

/** Splits the template data file into its tables, spread over frames so that the loading bar keeps moving. */
export class TemplateParser {
  isAllParse = false
  private buffer!: ByteBuffer
  private callback!: () => void
  private target!: object
  private damaged: () => void = () => {}
  private tableCount = 0
  private tableIndex = 0
  private tableEnd = 0
  private list: TemplateList | null = null

  /** `damaged` is called in place of the callback when the file can't be read to its end. */
  start(buffer: ByteBuffer, callback: () => void, target: object, damaged = () => {}): void {
    this.isAllParse = false
    this.buffer = buffer
    this.callback = callback
    this.target = target
    this.damaged = damaged
    console.log(`数据总长度：${buffer.length}`)
    buffer.pos = 0
    buffer.readInt32()
    this.tableCount = buffer.readInt16()
    console.log(`模板数量：${this.tableCount}`)
    this.tableIndex = 0
    this.list = null
    managerHub.tickManager.addTick(this.parse, this)
  }

  getTemplateListById(id: number): TemplateList | null {
    const name = (templateListNames as Record<number, string>)[id]
    return (configHub as unknown as Record<string, TemplateList | undefined>)[name] ?? null
  }

  private parse(): void {
    try {
      this.parseTables()
    } catch (error) {
      managerHub.tickManager.removeTick(this.parse, this)
      console.error('the table file is damaged:', error)
      this.damaged()
    }
  }

  /** A frame's share: ends at the first table that is too long for one call, or when its time is up. */
  private parseTables(): void {
    const end = platform.wallClock() + SHARE
    while (this.tableIndex < this.tableCount) {
      if (platform.wallClock() > end) return
      this.list ??= this.nextList()
      if (!this.list) continue
      this.list.parse()
      if (!this.list.parseComplete) {
        if (this.buffer.pos > this.tableEnd) throw new Error(`table ${this.list.tableId} has too many rows`)
        return
      }
      this.checkEnd(this.list)
      this.list = null
      this.tableIndex++
      managerHub.showLoading(20 / this.tableCount)
    }
    this.isAllParse = true
    this.callback.call(this.target)
    managerHub.tickManager.removeTick(this.parse, this)
  }

  /** The list of the next table, or null after skipping a table that has none. */
  private nextList(): TemplateList | null {
    const id = this.buffer.readInt16()
    const length = this.buffer.readInt32()
    this.tableEnd = this.buffer.pos + length
    const list = this.getTemplateListById(id)
    if (list) {
      list.tableId = id
      list.setData(this.buffer)
      console.log(`模板表ID：${id}  数据长度：${length}`)
    } else {
      this.buffer.pos += length
      this.tableIndex++
      console.log(`[未读取]模板表ID：${id}  数据长度：${length}`)
    }
    return list
  }

  /** A table that does not fit the layout of its list must not damage the tables after it. */
  private checkEnd(list: TemplateList): void {
    if (this.buffer.pos === this.tableEnd) return
    console.error(`模板表ID：${list.tableId}  ${this.buffer.pos - this.tableEnd} bytes past its end`)
    this.buffer.pos = this.tableEnd
  }
}
