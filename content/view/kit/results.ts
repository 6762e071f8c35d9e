import { medal } from '../../paint/objects'
import { linear, picture, rect } from '../../paint/svg'
import type { Material } from '../../paint/theme'
import { btn, img, txt } from '../nodes'

// Common parts of the screens at the end of a fight.

const BANDS = { won: ['#3a2a86', '#2a1c68', '#ffd65c'], lost: ['#39435e', '#232a40', '#9fb2d6'] } as const

/** The band across the screen behind awards and advice; it stretches to any size. */
export function resultBand(outcome: keyof typeof BANDS) {
  const [top, bottom, edge] = BANDS[outcome]
  const paint = () =>
    rect(0, 0, 60, 60, 0, linear(`${top}/.95 ${bottom}/.95`)) +
    [0, 57].map(y => rect(0, y, 60, 3, 0, edge)).join('') +
    [6, 52.5].map(y => rect(0, y, 60, 1.5, 0, edge, { opacity: 0.45 })).join('')
  return picture(60, 60, paint, { slice: [9, 4, 9, 4] })
}

const sideButton = <const Name extends string>(name: Name, caption: string, glyph: string, disc: Material) =>
  btn(
    name,
    132,
    60,
    img('btn', 'plate', 124, 50).at(8, 5),
    img('', medal(glyph, 'gold', disc, 60)).as(name),
    txt('label', caption, 'hud', 66).font({ size: 23 }).at(60, 14),
  )

/** "statBtn" and "rePlayBtn", one below the other at the right edge. */
export const recordButtons = (top: number) => [
  sideButton('statBtn', '统计', 'histogram', 'sky').at(576, top),
  sideButton('rePlayBtn', '回放', 'anticlockwise-rotation', 'leaf').at(576, top + 68),
]

/** A hint below windows that are closed by a tap outside. */
export const closeHint = <const Name extends string = 'closeDescLabel'>(top: number, name = 'closeDescLabel' as Name) =>
  txt(name, '点击空白处关闭', 'hud', 400).font({ size: 22, color: '#d8d0ea' }).cx().top(top)
