import { object } from './objects'
import { showWindow } from './offers'
import { gemHeap, radiance } from './shops'
import { circle, group, linear, type Picture, path, picture, radial, rect, repeat, stroke } from './svg'
import { darker, GOLD, INK, MATERIALS, type Material, PAPER, type Shades } from './theme'
import { letters } from './words'

// Pictures of the passes. Each pass has a book in its own colour, with its emblem on the cover.

export interface PassLook {
  title: string
  colour: Material
  emblem: string
  /** Painted into a field of 390 x 348. */
  figure: () => string
}

const shadesOf = (of: Material): Shades => [MATERIALS[of][0], MATERIALS[of][1], MATERIALS[of][3]]
const gold = () => linear(GOLD.join(' '))

/** A closed book, 130 x 160 at scale 1, centred on x, y. */
function book({ colour, emblem }: PassLook, x: number, y: number, scale: number): string {
  const [, mid, dark, deep] = MATERIALS[colour]
  return group(
    `translate(${x} ${y}) rotate(-10) scale(${scale})`,
    circle(0, 0, 130, radial('#fffbd0/.8 #ffe27a/.3@0.55 #ffd24a/0')),
    path('M14 70 V108 L26 98 L38 108 V70Z', '#ea4a35', stroke(INK, 3)),
    rect(-61, -70, 132, 160, 12, deep, stroke(INK, 4)),
    rect(-57, -72, 123, 156, 8, linear(PAPER.join(' ')), stroke(INK, 2)),
    rect(-68, -82, 128, 158, 12, linear(`${dark} ${deep}`, 60), stroke(INK, 4)),
    rect(-68, -82, 20, 158, 8, linear(`${mid} ${dark}`, 0), stroke(INK, 3)),
    repeat(3, i => rect(-70, -58 + i * 50, 24, 9, 3, gold(), stroke(INK, 2))),
    rect(-39, -71, 88, 136, 7, 'none', stroke(gold(), 4)),
    object(emblem, 'gold', -33, -42, 76),
  )
}

const head = (look: PassLook, w: number) => {
  const deep = MATERIALS[look.colour][3]
  return (
    radiance(w, 340, w - 190, 180, shadesOf(look.colour)) +
    rect(0, 0, w - 250, 340, 0, linear(`${deep}/.8 ${deep}/0`, 0)) +
    book(look, w - 278, 236, 0.78) +
    group(`translate(${w - 338} -10)`, look.figure()) +
    letters(look.title, 200, 148, 80, 'gold')
  )
}
const rim = (w: number) => rect(-4, 326, w + 8, 16, 0, gold(), stroke(INK, 3))

/** The head of a pass page, 720 x 340. */
export const passBanner = (look: PassLook): Picture => picture(720, 340, () => head(look, 720) + rim(720))

/** The whole ground of a pass that is a window of its own, 680 x 1130. */
export function passWindow(look: PassLook): Picture {
  const [, , dark, deep] = MATERIALS[look.colour]
  const ground = () => rect(0, 336, 680, 794, 0, linear(`${darker(deep, 0.4)} ${darker(dark, 0.2)}@0.3 ${darker(deep, 0.3)}`))
  return picture(680, 1130, () => head(look, 680) + ground() + rim(680), { round: 18 })
}

/** The head of a buy page or an advert, 600 x 380. */
export const passPoster = (look: PassLook): Picture =>
  showWindow(
    600,
    380,
    'plaque',
    shadesOf(look.colour),
    400,
    () =>
      group('translate(260 22)', look.figure()) +
      book(look, 150, 250, 0.92) +
      gemHeap(268, 346, 2, 44) +
      letters(look.title, 160, 134, 60, 'gold'),
  )

/** A dot of a level track, 26 x 26. */
export const trackDot = (isLit: boolean): Picture =>
  picture(26, 26, () => circle(13, 13, 11, isLit ? radial('#fff #ffe25e@0.4 #ff9a1f') : '#8d7f8a', stroke(INK, 3)))

/** One colour that stretches to any size. */
export const plainColour = (colour: string): Picture =>
  picture(16, 16, () => rect(-4, -4, 24, 24, 0, colour), { slice: [4, 4, 4, 4] })
