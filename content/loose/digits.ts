import { group, linear, type Picture, picture } from '../paint/svg'

/** Every glyph stands in a field of this size. */
const [WIDE, HIGH] = [25, 29]

/**
 * Digits that float over fighters, with words of two letters in the places after them. `share` is how much of its field a
 * glyph fills: critical hits stand out, and the heals and shields of a whole team leave the team to be seen.
 */
const strip = (words: string, share: number, colours: string, outline: string): Picture => {
  const glyphs = [...`0123456789.万亿兆${words}`]
  return picture(glyphs.length * WIDE, HIGH, () =>
    glyphs
      .map((glyph, i) => {
        const size = (glyph > '\u2e80' ? 20 : 25) * share
        const text = `x="${WIDE / 2}" y="${HIGH / 2 + (glyph > '\u2e80' ? 7 : 8.5) * share}" text-anchor="middle" font-family="Noto Sans SC" font-weight="900" font-size="${size}"`
        const rim = `<text ${text} fill="${outline}" stroke="${outline}" stroke-width="${5.5 * share}" stroke-linejoin="round">${glyph}</text>`
        return group(`translate(${i * WIDE} 0)`, rim, `<text ${text} fill="${linear(colours)}">${glyph}</text>`)
      })
      .join(''),
  )
}

export const digits: Record<string, () => Picture> = {
  'atlas/bloodNumber/yellow.png': () => strip('格挡', 0.88, '#fffdd0 #ffe25e@0.5 #ffb01f', '#6b2008'),
  'atlas/bloodNumber/orange.png': () => strip('暴击', 1, '#fff0c0 #ff9a3a@0.5 #f0401f', '#5a0c10'),
  'atlas/bloodNumber/green.png': () => strip('治疗护盾', 0.78, '#f4ffd0 #a8ee4a@0.5 #4fb52a', '#174a12'),
}
