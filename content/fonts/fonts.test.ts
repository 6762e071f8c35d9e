import { readFileSync } from 'node:fs'
import { createCanvas, GlobalFonts } from '@napi-rs/canvas'
import subsetFont from 'subset-font'
import { expect, test } from 'vitest'
import { withLettersOf } from './fonts'

const files = 'node_modules/@fontsource'
const cut = (file: string, text: string) => subsetFont(readFileSync(`${files}/${file}`), text, { targetFormat: 'truetype' })

test('a font takes the letters of another in their size, and keeps its own', async () => {
  const chinese = await cut('noto-sans-sc/files/noto-sans-sc-chinese-simplified-900-normal.woff2', '中 i8%')
  const latin = await cut('baloo-2/files/baloo-2-latin-800-normal.woff2', ' i8%')
  GlobalFonts.register(chinese, 'Chinese')
  GlobalFonts.register(latin, 'Latin')
  GlobalFonts.register(withLettersOf(chinese, latin, ' i8%', 1.2), 'Both')

  const pen = createCanvas(120, 120).getContext('2d')
  const measure = (font: string, letter: string) => {
    pen.font = `1000px ${font}`
    const { width, actualBoundingBoxAscent: above, actualBoundingBoxRight: right } = pen.measureText(letter)
    return [width, above, right]
  }
  // The dot of the i and both rings of the percent sign are parts of composite glyphs in some fonts.
  for (const letter of ' i8%')
    for (const [i, size] of measure('Both', letter).entries()) expect(size).toBeCloseTo(measure('Latin', letter)[i] * 1.2, -1)
  expect(measure('Both', '中')).toEqual(measure('Chinese', '中'))
})
