import { BUTTON_OUTLINES } from '#config/panels/buttonOutlines.table'
import { ribbonShape } from './surfaces'
import { group, linear, type Picture, picture } from './svg'
import { type Hue, INK, type Shades } from './theme'

const wide = (text: string) => [...text].reduce((sum, letter) => sum + (letter.charCodeAt(0) > 0x2e80 ? 1.02 : 0.66), 0)

/** Colours of words by what they tell. */
export const WORD_COLOURS = {
  gold: [['#fffbd0', '#ffd23a', '#f08a12'], '#7c2408'],
  /** On red ribbons, where gold drowns. Too light for a white rim, which would close its strokes. */
  cream: [['#fffef0', '#fff3b8', '#ffe07a'], '#7c1a10'],
  green: [['#f0ffd0', '#9be84a', '#3fae2a'], '#1d5a12'],
  red: [['#fff0e0', '#ff8a5a', '#e0301c'], '#5a0c10'],
  blue: [['#f0fbff', '#7fd0ff', '#2f7fe6'], '#143a86'],
  violet: [['#fdf0ff', '#d49bff', '#8d45e0'], '#43157a'],
  silver: [['#ffffff', '#d6dfea', '#8fa0b6'], '#3a4660'],
} as const satisfies Record<string, readonly [Shades, string]>

/** Such words inside a painting, about x and on the line y. */
export function letters(
  text: string,
  x: number,
  y: number,
  size: number,
  colour: keyof typeof WORD_COLOURS,
  rim = colour === 'cream' ? 0 : 0.07,
): string {
  const [[light, mid, dark], outline] = WORD_COLOURS[colour]
  const layer = (fill: string, line: string, width: number, dy: number, opacity = 1) =>
    `<text x="${x}" y="${y + dy}" text-anchor="middle" font-family="Noto Sans SC" font-weight="900" font-size="${size}" fill="${fill}" stroke="${line}" stroke-width="${width * size}" stroke-linejoin="round" opacity="${opacity}">${text}</text>`
  return (
    layer('#1a0606', '#1a0606', 0.26, size * 0.1, 0.35) +
    layer(INK, INK, 0.26, size * 0.03) +
    layer(outline, outline, 0.17, size * 0.03) +
    layer('#fff', '#fff6d0', rim, 0) +
    layer(linear(`${light} ${mid}@0.45 ${dark}@0.55 ${mid}`), 'none', 0, 0)
  )
}

/** A caption as it stands on buttons, for a painted one. */
export const buttonCaption = (text: string, x: number, y: number, size: number, hue: Hue): string =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="Noto Sans SC" font-weight="900" font-size="${size}" fill="#fffef4" stroke="${BUTTON_OUTLINES[hue]}" stroke-width="${size * 0.2}" stroke-linejoin="round" paint-order="stroke">${text}</text>`

/** Words painted into a picture: ink, coloured outline, white line, gradient face. */
export function word(text: string, size = 90, colour: keyof typeof WORD_COLOURS = 'gold'): Picture {
  const w = Math.ceil(wide(text) * size + size * 0.5)
  const h = Math.ceil(size * 1.5)
  return picture(w, h, () => letters(text, w / 2, h * 0.72, size, colour))
}

/** A ribbon with a title painted on it, 500 x 100, for nodes that the game only shows and hides. */
export const titleRibbon = (text: string, hue: Shades = ['#ff9a76', '#e2462f', '#9a2018']) =>
  picture(500, 100, () => group('translate(0 4)', ribbonShape(hue, 500)) + letters(text, 250, 59, 42, 'cream'))
