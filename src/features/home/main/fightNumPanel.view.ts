import { box, img, linear, object, picture, rect, view } from '#view'

/** Digits for a change of the player's power: the previous power is yellow, an increase green, a decrease red. */
const COLOURS = {
  lv: ['#f4ffd0 #a8ee4a@0.5 #4fb52a', '#174a12'],
  hong: ['#fff0e0 #ff8a5a@0.5 #e0301c', '#5a0c10'],
  huang: ['#fffdd0 #ffe25e@0.5 #ffab1f', '#6b2c08'],
} as const
const GLYPHS = {
  ...Object.fromEntries([...'0123456789'].map(digit => [digit, digit])),
  W: '万',
  E: '亿',
  Z: '兆',
  dian: '.',
  jia: '+',
  jian: '-',
}

const glyph = (text: string, fill: string, outline: string) =>
  picture(text === '.' ? 18 : 38, text === '.' ? 18 : 46, () => {
    const [x, y, size] = text === '.' ? [9, 14, 42] : text > '9' ? [19, 36, 34] : [19, 40, 49]
    const at = `x="${x}" y="${y}" text-anchor="middle" font-family="Noto Sans SC" font-weight="900" font-size="${size}"`
    return `<text ${at} fill="${outline}" stroke="${outline}" stroke-width="9" stroke-linejoin="round">${text}</text>` +
      `<text ${at} fill="${linear(fill)}">${text}</text>`
  })
const numbers = Object.fromEntries(
  Object.entries(COLOURS).flatMap(([colour, [fill, outline]]) =>
    Object.entries(GLYPHS).map(([name, text]) => [`ZLMSZT${colour}${name}`, glyph(text, fill, outline)])))

const ground = picture(160, 66,
  () =>
    rect(0, 0, 160, 66, 0, linear('#2a1a5e/0 #2a1a5e/.9@0.2 #2a1a5e/.9@0.8 #2a1a5e/0', 0)) +
      rect(0, 0, 160, 3, 0, linear('#ffd65c/0 #ffd65c@0.3 #ffd65c@0.7 #ffd65c/0', 0)) +
      rect(0, 63, 160, 3, 0, linear('#ffd65c/0 #ffd65c@0.3 #ffd65c@0.7 #ffd65c/0', 0)), { slice: [4, 60, 4, 60] })

export default view('fightNumPanel',
  box('', 560, 66,
    box('root', 560, 66,
      img('bg2', ground, 560, 66),
      img('', picture(64, 64, () => object('fist', 'fire', 2, 0, 60))).as('fist').at(76, 0),
      box('ZLMSZT', 400, 56).at(149, 6)),
  ).through(),
  { pictures: numbers })
