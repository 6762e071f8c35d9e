import { charactersOf, type Face, glyphWidth } from './glyphs'
import type { Run } from './markup'

/** Height of a line in portions of the font's size. */
export const LINE_HEIGHT = 1.3
/** Where a Chinese character's middle lies above the baseline, in portions of its size. */
const MIDDLE = 0.38

interface TextPiece {
  text: string
  x: number
  width: number
  /** Null for the text's own colour. */
  color: number | null
  /** Colour of an outline of its own. */
  edge: number | null
  link: string | null
}

interface PicturePiece {
  src: string
  x: number
  y: number
  width: number
  height: number
  /** Whether the text itself gives the size. */
  isSized: boolean
  link: string | null
}

export interface TextLine {
  top: number
  height: number
  width: number
  baseline: number
  pieces: TextPiece[]
}

export interface TextLayout {
  size: number
  width: number
  height: number
  lines: TextLine[]
  /** In the order of the text. */
  pictures: PicturePiece[]
}

interface LayoutOptions {
  face: Face
  size: number
  /** Lines break at this width. */
  wrapAt?: number
  /** Pixels between lines beyond their height. */
  leading?: number
  /** Lines that don't fit this width, or this height when lines break, end in an ellipsis. */
  cutWidth?: number
  cutHeight?: number
  /** The picture's own size, for pictures without one in the text. */
  pictureSize?: (src: string) => { width: number; height: number }
}

interface Item {
  char: string
  width: number
  run: Run
  picture: PicturePiece | null
}

/** Characters that never stand at the start of a line. */
const noStart = /^[，。！？；：、）》」』】〉〕…—～·%,.!?;:)\]}'"”’]/
/** Characters that never stand at the end of a line. */
const noEnd = /[（《「『【〈〔([{“‘]$/
const wordPart = /^[\p{Script=Latin}\p{Script=Cyrillic}\p{N}.,%+\-/:'’]/u
const TAB = 4

/** Breaks a text into lines and places everything in them, from the left edge; aligning is up to the caller. */
export function layOutText(runs: readonly Run[], options: LayoutOptions): TextLayout {
  const { size, leading = 0, cutWidth, cutHeight } = options
  const layout: TextLayout = { size, width: 0, height: 0, lines: [], pictures: [] }
  if (runs.length === 0) return layout
  const { wrapAt = Number.POSITIVE_INFINITY } = options
  const [first] = runs
  const isPlain = runs.length === 1 && first.kind === 'text' && !/[\n\r\t]/.test(first.text)
  if (isPlain && wrapAt === Number.POSITIVE_INFINITY && cutWidth === undefined) return layOutLine(first, options, layout)
  const paragraphs = itemsOf(runs, options)
  const rows = paragraphs.flatMap(items => breakLines(items, wrapAt))
  const dots: Item = { char: '…', width: glyphWidth(options.face, '…') * size, run: runs.at(-1)!, picture: null }
  let top = 0
  for (const [index, row] of rows.entries()) {
    const height = row.reduce((most, item) => Math.max(most, item.picture?.height ?? 0), size * LINE_HEIGHT)
    const last = cutHeight !== undefined && index < rows.length - 1 && top + height + leading + size * LINE_HEIGHT > cutHeight + 1
    const room = cutWidth ?? (last ? (options.wrapAt ?? widthOf(row) + dots.width) : Number.POSITIVE_INFINITY)
    if (last || widthOf(row) > room + 0.01) endInDots(row, room, dots)
    layout.lines.push(placeLine(row, top, height, size, layout))
    top += height + leading
    if (last) break
  }
  layout.height = Math.max(top - leading, 0)
  layout.width = layout.lines.reduce((most, line) => Math.max(most, line.width), 0)
  return layout
}

/** Lays out a text that is a single line, as most are. */
function layOutLine(run: Run & { kind: 'text' }, { face, size }: LayoutOptions, layout: TextLayout): TextLayout {
  let width = 0
  for (const char of charactersOf(run.text)) width += glyphWidth(face, char) * size
  const height = size * LINE_HEIGHT
  const { text, color, edge, link } = run
  layout.lines.push({
    top: 0,
    height,
    width,
    baseline: height / 2 + size * MIDDLE,
    pieces: [{ text, x: 0, width, color, edge, link }],
  })
  layout.width = width
  layout.height = height
  return layout
}

const widthOf = (items: readonly Item[]) => items.reduce((sum, item) => sum + item.width, 0)

function itemsOf(runs: readonly Run[], { face, size, pictureSize }: LayoutOptions): Item[][] {
  let items: Item[] = []
  const paragraphs = [items]
  for (const run of runs) {
    if (run.kind === 'picture') {
      const { src, link } = run
      const isSized = run.width > 0 && run.height > 0
      const natural = isSized ? run : (pictureSize?.(src) ?? { width: size, height: size })
      const picture = { src, x: 0, y: 0, width: run.width || natural.width, height: run.height || natural.height, isSized, link }
      items.push({ char: '\ufffc', width: picture.width, run, picture })
      continue
    }
    for (const char of charactersOf(run.text)) {
      if (char === '\n' || char === '\r\n') {
        items = []
        paragraphs.push(items)
      } else if (char === '\t') {
        const stop = size * TAB * glyphWidth(face, ' ')
        const at = widthOf(items)
        items.push({ char: ' ', width: Math.max((Math.floor(at / stop + 0.01) + 1) * stop - at, 0), run, picture: null })
      } else if (char !== '\r') items.push({ char, width: glyphWidth(face, char) * size, run, picture: null })
    }
  }
  return paragraphs
}

function breakLines(items: Item[], room: number): Item[][] {
  const lines: Item[][] = []
  let start = 0
  let breakAt = 0
  let width = 0
  for (let i = 0; i < items.length; i++) {
    if (i > start && mayBreak(items[i - 1], items[i])) breakAt = i
    width += items[i].width
    // Blanks may hang over the end.
    if (width <= room + 0.01 || i === start || items[i].char === ' ') continue
    const end = breakAt > start ? breakAt : i
    lines.push(items.slice(start, end))
    start = end
    width = widthOf(items.slice(start, i + 1))
  }
  lines.push(items.slice(start))
  for (const line of lines.slice(0, -1)) while (line.length > 1 && line.at(-1)!.char === ' ') line.pop()
  return lines
}

function mayBreak(before: Item, after: Item): boolean {
  if (before.picture || after.picture) return true
  if (after.char === ' ') return false
  if (before.char === ' ') return true
  if (noStart.test(after.char) || noEnd.test(before.char)) return false
  return !(wordPart.test(before.char) && wordPart.test(after.char))
}

function endInDots(row: Item[], room: number, dots: Item): void {
  while (row.length > 0 && widthOf(row) + dots.width > room + 0.01) row.pop()
  row.push({ ...dots, run: row.at(-1)?.run ?? dots.run })
}

function placeLine(row: readonly Item[], top: number, height: number, size: number, layout: TextLayout): TextLine {
  const line: TextLine = { top, height, width: 0, baseline: top + height / 2 + size * MIDDLE, pieces: [] }
  let run: Run | null = null
  for (const item of row) {
    if (item.picture) {
      layout.pictures.push({ ...item.picture, x: line.width, y: top + (height - item.picture.height) / 2 })
      run = null
    } else if (item.run === run) {
      const piece = line.pieces.at(-1)!
      piece.text += item.char
      piece.width += item.width
    } else {
      run = item.run
      const { color, edge } = run.kind === 'text' ? run : { color: null, edge: null }
      line.pieces.push({ text: item.char, x: line.width, width: item.width, color, edge, link: run.link })
    }
    line.width += item.width
  }
  return line
}
