import { pathOf, textOf } from '#boot/dev/nodePaths'
import { Image2D, Label, type Node2D, ScrollPanel, stage, TextInput } from '#engine'
import { managerHub } from '#hubs'
import { common, exceeds, isAllowed, lineOf, overhang, type Rect, rectOf, type Tell } from './boxes'

const SMALLEST_PX = 18
/** Design pixels by which texts may overlap or be cut without being visible. */
const SLACK = 3
/** How far Chinese characters extend above and below the baseline, as shares of their size. */
const INK = { above: 0.82, below: 0.08 }
const BROKEN = /\{\d+\}|undefined|\bnull\b|NaN|\[object \w+\]/

interface Ink {
  label: Label
  /** Position in the drawing order. */
  order: number
  /** The visible part of each line. */
  lines: Rect[]
}

/** Checks the labels among the visible nodes of a panel. `missingIds` are requested text ids without a text. */
export function checkTexts(nodes: readonly Node2D[], missingIds: ReadonlySet<string>, root: Node2D, tell: Tell): void {
  const inks: Ink[] = []
  for (const [order, label] of nodes.entries()) {
    if (!(label instanceof Label) || textOf(label).trim() === '') continue
    checkWords(label, missingIds, tell)
    checkFit(label, tell)
    if (lineOf(label).every(node => node.rotation === 0)) inks.push({ label, order, lines: seenLines(label, tell) })
  }
  for (const [i, upper] of inks.entries())
    for (const lower of inks.slice(0, i))
      if (liesOn(upper, lower, nodes) && !isAllowed('overlap', lower.label))
        tell('overlap', upper.label, `${quote(upper.label)} lies on ${quote(lower.label)} of ${pathOf(lower.label, root)}`)
}

function quote(label: Label): string {
  const text = textOf(label)
  return JSON.stringify(text.length > 24 ? `${text.slice(0, 24)}…` : text)
}

export function checkWords(label: Label, missingIds: ReadonlySet<string>, tell: Tell): void {
  const text = textOf(label)
  const id = text.match(/\w+/g)?.find(word => missingIds.has(word) || /^1000[01]\d{3}(?<!0000)$/.test(word))
  const broken = BROKEN.exec(text)?.[0] ?? (label.rich ? undefined : /<\/?(font|br|img)\b/.exec(text)?.[0])
  if (id) tell('text', label, `shows the bare text id ${id}`)
  else if (broken) tell('text', label, `${quote(label)} holds "${broken}"`)
}

function checkFit(label: Label, tell: Tell): void {
  const { size, lines } = label.layout
  const seen = size * label.scaleY
  if (size < label.fontSize && seen < SMALLEST_PX - 0.05)
    tell('small', label, `${quote(label)} is shrunk to ${seen.toFixed(1)} px`)
  const endsInDots = lines.some(line => line.pieces.at(-1)?.text.endsWith('…'))
  if (label.overflow === 'ellipsis' && endsInDots && !label.text.includes('…')) tell('cut', label, `${quote(label)} ends in dots`)
}

/** The visible part of each line. Reports lines cut by a clipping node or the screen, unless the player can scroll to them. */
function seenLines(label: Label, tell: Tell): Rect[] {
  const { size, lines } = label.layout
  const clips = lineOf(label).filter(node => node.clipped || node === stage.root)
  return lines.map(line => {
    const top = label.textY + line.baseline - size * INK.above
    let seen = rectOf(label, label.textX + label.lineX(line), top, line.width, size * (INK.above + INK.below))
    for (const clip of clips) {
      const box = clip.clipBox
      if (!box || !exceeds(seen, 0)) continue
      const room = rectOf(clip, box.x, box.y, box.width, box.height)
      const { x, y } = overhang(seen, room)
      if ((x > SLACK && !scrolls(clip, 'horizontal')) || (y > SLACK && !scrolls(clip, 'vertical')))
        tell('cut', label, `${quote(label)} is cut by ${clip === stage.root ? 'the edge of the screen' : clip.name || 'its box'}`)
      seen = common(seen, room)
    }
    return seen
  })
}

function scrolls(node: Node2D, way: 'horizontal' | 'vertical'): boolean {
  if (node instanceof ScrollPanel) return node.direction === way || node.direction === 'both'
  return node instanceof Label && (node.overflow === 'scroll' || node.parent instanceof TextInput)
}

/** A text that is completely covered by a picture, such as that of a pop-up, causes no overlap. */
function liesOn(upper: Ink, lower: Ink, nodes: readonly Node2D[]): boolean {
  const hit = lower.lines.find(below => upper.lines.some(above => exceeds(common(above, below), SLACK)))
  if (!hit) return false
  return !nodes.slice(lower.order, upper.order).some(node => {
    if (!(node instanceof Image2D && node.picture) && !node.shape) return false
    const { x, y } = overhang(hit, rectOf(node))
    // Only large pictures count, since frames and badges of cells are mostly transparent.
    return x + y === 0 && node.width > 200 && node.height > 100
  })
}

/** Collects the ids without a text that the client requests from now on. */
export function watchTexts(): Set<string> {
  const missing = new Set<string>()
  const texts = managerHub.yuyanbaoManager
  const getDescript = texts.getDescript.bind(texts)
  texts.getDescript = (id, ...args) => {
    const text = getDescript(id, ...args)
    if (text === String(id) && /^\w*\d{4}\w*$/.test(text)) missing.add(text)
    return text
  }
  return missing
}
