import type { ByteBuffer } from '#core/binary/byteBuffer'
import { record, string, uint8, uint16, uint32 } from '#core/binary/layout'
import { setFields } from '#core/record'

const SUNDRY = 3

const bytes = record({
  type: uint8,
  action: uint16,
  group: uint8,
  descript: string,
  p1: uint32,
  p2: uint32,
  p3: uint32,
  p4: uint32,
})

/** A jump link: which screen to open and how. */
export class Trigger {
  type = 0
  /** For a popup link the panel to open; 0 opens nothing. */
  action = 0
  group = 0
  /** Caption in rows that list links. */
  descript = ''
  params?: (number | string)[]
  closeAllPanel = false
  triggerStr: string | null = null

  /** Fields joined by "$"; a text with too few leaves the defaults. */
  initWithString(text: string): void {
    const fields = text.split('$')
    if (fields.length < 8) return
    const number = (at: number) => Number.parseInt(fields[at], 10)
    this.triggerStr = text
    this.type = number(0)
    this.action = number(1)
    this.group = number(2)
    this.descript = fields[3]
    const first = this.type === SUNDRY ? fields.slice(4, 7) : [number(4), number(5), number(6)]
    this.params = [...first, number(7)]
    this.closeAllPanel = number(9) === 1
  }

  init(buffer: ByteBuffer): void {
    const { type, action, group, descript, p1, p2, p3, p4 } = bytes.read(buffer)
    setFields(this as Trigger, { type, action, group, descript, params: [p1, p2, p3, p4] })
  }

  toString(): string {
    return [this.type, this.action, this.group, this.descript, ...(this.params ?? [0, 0, 0, 0])].join('$')
  }
}
