// Reads and writes as much of a TrueType file as it takes to give one font the letters of another.

interface Point {
  x: number
  y: number
  on: boolean
}
interface Glyph {
  contours: Point[][]
  advance: number
}

/** Tables that the written font needs; the others tell of kerning and vertical lines, which the game doesn't use. */
const KEPT = ['OS/2', 'cmap', 'gasp', 'glyf', 'head', 'hhea', 'hmtx', 'loca', 'maxp', 'name', 'post', 'prep']

/** Points of a glyph's contours. */
const flag = { on: 1, shortX: 2, shortY: 4, repeat: 8, sameX: 16, sameY: 32 }
/** Parts of a composite glyph. */
const part = { words: 1, offsets: 2, scale: 8, more: 32, twoScales: 64, matrix: 128 }

class Font {
  readonly tables = new Map<string, Buffer>()

  constructor(file: Buffer) {
    for (let i = 0; i < file.readUInt16BE(4); i++) {
      const entry = 12 + i * 16
      const at = file.readUInt32BE(entry + 8)
      this.tables.set(file.toString('latin1', entry, entry + 4), file.subarray(at, at + file.readUInt32BE(entry + 12)))
    }
  }

  table(name: string): Buffer {
    return this.tables.get(name)!
  }
  get unitsPerEm() {
    return this.table('head').readUInt16BE(18)
  }
  get glyphCount() {
    return this.table('maxp').readUInt16BE(4)
  }

  /** Number of a character's glyph, 0 when there is none. */
  glyphOf(character: string): number {
    const code = character.codePointAt(0)!
    const cmap = this.table('cmap')
    for (let i = 0; i < cmap.readUInt16BE(2); i++) {
      const map = cmap.subarray(cmap.readUInt32BE(4 + i * 8 + 4))
      if (map.readUInt16BE(0) !== 4) continue
      const segments = map.readUInt16BE(6) / 2
      for (let j = 0; j < segments; j++) {
        if (map.readUInt16BE(14 + 2 * j) < code) continue
        const start = map.readUInt16BE(16 + 2 * (segments + j))
        if (start > code) return 0
        const delta = map.readUInt16BE(16 + 2 * (2 * segments + j))
        const rangeAt = 16 + 2 * (3 * segments + j)
        const range = map.readUInt16BE(rangeAt)
        const glyph = range ? map.readUInt16BE(rangeAt + range + 2 * (code - start)) : code
        return glyph ? (glyph + delta) & 0xffff : 0
      }
    }
    return 0
  }

  data(glyph: number): Buffer {
    const loca = this.table('loca')
    const long = this.table('head').readInt16BE(50) === 1
    const at = (i: number) => (long ? loca.readUInt32BE(4 * i) : 2 * loca.readUInt16BE(2 * i))
    return this.table('glyf').subarray(at(glyph), at(glyph + 1))
  }

  advance(glyph: number): number {
    const measured = this.table('hhea').readUInt16BE(34)
    return this.table('hmtx').readUInt16BE(4 * Math.min(glyph, measured - 1))
  }

  contours(glyph: number): Point[][] {
    const data = this.data(glyph)
    if (!data.length) return []
    const count = data.readInt16BE(0)
    return count < 0 ? this.#composite(data) : simple(data, count)
  }

  #composite(data: Buffer): Point[][] {
    const all: Point[][] = []
    for (let at = 10, flags = part.more; flags & part.more; ) {
      flags = data.readUInt16BE(at)
      const glyph = data.readUInt16BE(at + 2)
      at += 4
      const words = flags & part.words
      const [dx, dy] = words ? [data.readInt16BE(at), data.readInt16BE(at + 2)] : [data.readInt8(at), data.readInt8(at + 1)]
      at += words ? 4 : 2
      if (!(flags & part.offsets)) throw new Error('the parts of a glyph hang on points, which is not read here')
      const scales = flags & part.scale ? 1 : flags & part.twoScales ? 2 : flags & part.matrix ? 4 : 0
      const [a = 1, b = 0, c = 0, d = a] = Array.from({ length: scales }, (_, i) => data.readInt16BE(at + 2 * i) / 0x4000)
      const [xx, xy, yx, yy] = scales === 2 ? [a, 0, 0, b] : [a, b, c, d]
      at += 2 * scales
      for (const contour of this.contours(glyph))
        all.push(contour.map(({ x, y, on }) => ({ x: x * xx + y * yx + dx, y: x * xy + y * yy + dy, on })))
    }
    return all
  }
}

function simple(data: Buffer, count: number): Point[][] {
  const ends = Array.from({ length: count }, (_, i) => data.readUInt16BE(10 + 2 * i))
  const points = (ends.at(-1) ?? -1) + 1
  let at = 10 + 2 * count
  at += 2 + data.readUInt16BE(at)
  const flags: number[] = []
  while (flags.length < points) {
    const one = data[at++]
    const times = one & flag.repeat ? data[at++] + 1 : 1
    for (let i = 0; i < times; i++) flags.push(one)
  }
  const axis = (short: number, same: number) => {
    let value = 0
    return flags.map(one => {
      if (one & short) value += one & same ? data[at++] : -data[at++]
      else if (!(one & same)) {
        value += data.readInt16BE(at)
        at += 2
      }
      return value
    })
  }
  const xs = axis(flag.shortX, flag.sameX)
  const ys = axis(flag.shortY, flag.sameY)
  return ends.map((end, i) => {
    const start = i ? ends[i - 1] + 1 : 0
    return xs.slice(start, end + 1).map((x, j) => ({ x, y: ys[start + j], on: !!(flags[start + j] & flag.on) }))
  })
}

function written(contours: Point[][]): Buffer {
  const points = contours.flat()
  if (!points.length) return Buffer.alloc(0)
  const xs = points.map(({ x }) => x)
  const ys = points.map(({ y }) => y)
  const numbers = (values: number[]) => {
    const bytes = Buffer.alloc(2 * values.length)
    for (const [i, value] of values.entries()) bytes.writeInt16BE(value, 2 * i)
    return bytes
  }
  const steps = (values: number[]) => values.map((value, i) => value - (i ? values[i - 1] : 0))
  let end = -1
  const ends = contours.map(contour => {
    end += contour.length
    return end
  })
  const bytes = Buffer.concat([
    numbers([contours.length, Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys), ...ends, 0]),
    Buffer.from(points.map(({ on }) => (on ? flag.on : 0))),
    numbers(steps(xs)),
    numbers(steps(ys)),
  ])
  return bytes.length % 2 ? Buffer.concat([bytes, Buffer.alloc(1)]) : bytes
}

/** The font with some of its letters drawn as in another one, that much larger. */
export function withLettersOf(file: Buffer, other: Buffer, letters: string, size: number): Buffer {
  const font = new Font(file)
  const source = new Font(other)
  const scale = (size * font.unitsPerEm) / source.unitsPerEm
  const scaled = (value: number) => Math.round(value * scale)
  const taken = new Map<number, Glyph>()
  for (const letter of letters) {
    const [place, glyph] = [font.glyphOf(letter), source.glyphOf(letter)]
    if (!place || !glyph) continue
    const contours = source.contours(glyph).map(points => points.map(({ x, y, on }) => ({ x: scaled(x), y: scaled(y), on })))
    taken.set(place, { contours, advance: scaled(source.advance(glyph)) })
  }

  const { glyphCount } = font
  const glyphs: Buffer[] = []
  const loca = Buffer.alloc(4 * (glyphCount + 1))
  const hmtx = Buffer.alloc(4 * glyphCount)
  for (let i = 0, at = 0; i < glyphCount; i++) {
    const glyph = taken.get(i)
    const data = glyph ? written(glyph.contours) : font.data(i)
    glyphs.push(data)
    at += data.length
    loca.writeUInt32BE(at, 4 * (i + 1))
    hmtx.writeUInt16BE(glyph?.advance ?? font.advance(i), 4 * i)
    // The left side bearing: where the outline begins.
    hmtx.writeInt16BE(data.length ? data.readInt16BE(2) : 0, 4 * i + 2)
  }
  const change = (name: string, at: number, value: number) => {
    const table = Buffer.from(font.table(name))
    table.writeUInt16BE(value, at)
    font.tables.set(name, table)
  }
  font.tables.set('glyf', Buffer.concat(glyphs)).set('loca', loca).set('hmtx', hmtx)
  change('head', 50, 1)
  change('hhea', 34, glyphCount)
  const largest = [...taken.values()].map(({ contours }) => contours)
  const maxp = font.table('maxp')
  change('maxp', 6, Math.max(maxp.readUInt16BE(6), ...largest.map(contours => contours.flat().length)))
  change('maxp', 8, Math.max(maxp.readUInt16BE(8), ...largest.map(contours => contours.length)))
  return fontFile(KEPT.flatMap(name => (font.tables.has(name) ? [[name, font.table(name)] as const] : [])))
}

function fontFile(tables: (readonly [name: string, data: Buffer])[]): Buffer {
  const head = Buffer.alloc(12 + 16 * tables.length)
  const power = Math.floor(Math.log2(tables.length))
  head.writeUInt32BE(0x00010000, 0)
  for (const [i, value] of [tables.length, 16 << power, power, 16 * tables.length - (16 << power)].entries())
    head.writeUInt16BE(value, 4 + 2 * i)
  const parts = [head]
  let at = head.length
  for (const [i, [name, data]] of tables.entries()) {
    const entry = 12 + 16 * i
    const padded = Buffer.concat([data, Buffer.alloc((4 - (data.length % 4)) % 4)])
    if (name === 'head') padded.writeUInt32BE(0, 8)
    head.write(name, entry, 'latin1')
    head.writeUInt32BE(checksum(padded), entry + 4)
    head.writeUInt32BE(at, entry + 8)
    head.writeUInt32BE(data.length, entry + 12)
    parts.push(padded)
    at += padded.length
  }
  const file = Buffer.concat(parts)
  const headAt = file.readUInt32BE(12 + 16 * tables.findIndex(([name]) => name === 'head') + 8)
  file.writeUInt32BE((0xb1b0afba - checksum(file)) >>> 0, headAt + 8)
  return file
}

function checksum(data: Buffer): number {
  let sum = 0
  for (let i = 0; i < data.length; i += 4) sum = (sum + data.readUInt32BE(i)) >>> 0
  return sum
}
