/** The typeface of a text, without the size: all widths grow evenly with that. */
export interface Face {
  family: string
  bold: boolean
}

export type GlyphMeasure = (face: Face, char: string) => number

/** Widths without a screen, which are the same on every machine: Chinese characters are square, others half as wide. */
const plainMeasure: GlyphMeasure = (_face, char) => (char.codePointAt(0)! > 0x2e7f ? 1 : 0.5)

let measure = plainMeasure
/** By family, then by character. */
const plainWidths = new Map<string, Map<string, number>>()
const boldWidths = new Map<string, Map<string, number>>()

/** The drawing side brings its own measure, in portions of the font's size. Call it again when a font has arrived. */
export function useGlyphMeasure(source: GlyphMeasure | null): void {
  measure = source ?? plainMeasure
  plainWidths.clear()
  boldWidths.clear()
}

/** Width of one character at size 1. */
export function glyphWidth(face: Face, char: string): number {
  const widths = face.bold ? boldWidths : plainWidths
  let known = widths.get(face.family)
  if (!known) {
    known = new Map()
    widths.set(face.family, known)
  }
  let width = known.get(char)
  if (width === undefined) {
    width = measure(face, char)
    known.set(char, width)
  }
  return width
}

const segmenter = typeof Intl !== 'undefined' && 'Segmenter' in Intl ? new Intl.Segmenter() : null

/** Splits a text into what a reader sees as single characters: joined emoji stay whole. */
export function charactersOf(text: string): string[] {
  // Only texts with joiners, marks or pairs need the slow way.
  if (!segmenter || !/\p{M}|\u200d|\p{Regional_Indicator}|\p{Emoji_Modifier}/u.test(text)) return [...text]
  return Array.from(segmenter.segment(text), part => part.segment)
}
