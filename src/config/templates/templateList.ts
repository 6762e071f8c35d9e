import type { ByteBuffer } from '#core/binary/byteBuffer'
import { type Codec, type Fields, shape } from '#core/binary/layout'
import { managerHub } from '#hubs'
import type { HeldField, RowClass, TemplateInfo } from './templateInfo'

const ROWS_PER_CALL = 3000

/**
 * All rows of one configuration table. Keys are read while the file loads, details on the first use of a row.
 * A list derives from `listOf(ItsRow)` and adds its lookups.
 */
export class TemplateList<T extends TemplateInfo = TemplateInfo> {
  /** Number of the table in the file. */
  tableId = 0
  parseComplete = false
  protected readonly rows = new Map<number, T>()
  private readonly groups: { of: (row: T) => number; rows: Map<number, T[]> }[] = []
  private buffer!: ByteBuffer
  private rowCount = 0
  private rowsRead = 0
  private isShaped = false

  constructor(private readonly rowClass: RowClass<T>) {}

  /** Begins the table at the buffer's position. */
  setData(buffer: ByteBuffer): void {
    this.parseComplete = false
    this.rowsRead = 0
    this.rows.clear()
    for (const group of this.groups) group.rows.clear()
    this.buffer = buffer
    this.rowCount = buffer.readInt32()
    if (this.rowCount <= 0) this.parseComplate()
  }

  /** Reads the keys of the next rows. */
  parse(): void {
    const { buffer } = this
    for (let i = 0; i < ROWS_PER_CALL && !this.parseComplete; i++) {
      const row = this.createInfo()
      this.parseInfo1(row)
      const length = buffer.readInt32()
      row.data2Pos = buffer.pos
      buffer.pos += length
      if (++this.rowsRead >= this.rowCount) this.parseComplate()
    }
  }

  parseComplate(): void {
    this.parseComplete = true
  }

  createInfo(): T {
    return new this.rowClass()
  }

  /** Reads a row's key and files the row. */
  parseInfo1(row: T): void {
    readFields(row, this.rowClass.key, this.buffer)
    const key = this.keyOf(row)
    if (key !== null) this.rows.set(key, row)
    for (const { of, rows } of this.groups) {
      const group = of(row)
      const others = rows.get(group)
      if (others) others.push(row)
      else rows.set(group, [row])
    }
  }

  /** Reads a row's details; an override calls this first and adds what follows from them. */
  parseInfo2(row: T): void {
    row.isParsed = true
    if (!this.isShaped) shape(row, Object.keys(this.rowClass.detail))
    this.isShaped = true
    this.buffer.pos = row.data2Pos
    readFields(row, this.rowClass.detail, this.buffer)
  }

  /** The row with its key alone. */
  getInfo(key: number): T | null {
    return this.rows.get(key) ?? null
  }

  /** All rows with their details. */
  getAll(): T[] {
    return this.allDetailed(this.rows.values())
  }

  /** Reads the row's details if necessary, and returns the same row. */
  getInfo2<R extends T | null>(row: R): R {
    if (row === null || row.isParsed) return row
    if (!managerHub.templateParser.isAllParse) {
      console.error('模板表未全部解析完成，指针错误,请等解析完再获取数据,模板id=', this.tableId)
      return row
    }
    // Details may ask for rows of other tables while they are read, and all tables share one position.
    const { buffer } = this
    const { pos } = buffer
    this.parseInfo2(row)
    buffer.pos = pos
    return row
  }

  /** What a row is filed under: its id, unless the table has another key; null files it in the groups alone. */
  protected keyOf(row: T): number | null {
    return row.id
  }

  /** A further way to the rows, kept while they are read: all rows that share a number, in file order. */
  protected groupBy(of: (row: T) => number): ReadonlyMap<number, readonly T[]> {
    const rows = new Map<number, T[]>()
    this.groups.push({ of, rows })
    return rows
  }

  protected detailed(key: number): T | null {
    return this.getInfo2(this.rows.get(key) ?? null)
  }

  protected allDetailed(rows: Iterable<T> = []): T[] {
    return Array.from(rows, row => this.getInfo2(row))
  }
}

/** Base of the list of a row class. */
export function listOf<T extends TemplateInfo>(rowClass: RowClass<T>): new () => TemplateList<T> {
  return class extends TemplateList<T> {
    constructor() {
      super(rowClass)
    }
  }
}

function readFields(row: TemplateInfo, fields: Fields, buffer: ByteBuffer): void {
  const into = row as unknown as Record<string, unknown>
  for (const name in fields) {
    const field = fields[name] as Codec<unknown> & Partial<HeldField<unknown, unknown>>
    const value = field.read(buffer)
    into[name] = field.hold ? field.hold(value) : value
  }
}
