import { BUTTON_OUTLINES } from '#config/panels/buttonOutlines.table'
import type { Hue } from '../../paint/theme'
import type { Kid, Skin } from '../node'
import { box, btn, img, input, row, txt } from '../nodes'

/** Button heights: 72, 92 and 54. */
const SIZES = {
  normal: { picture: '', h: 72, text: 27, top: 14, outline: 5 },
  large: { picture: '_l', h: 92, text: 34, top: 20, outline: 5 },
  small: { picture: '_s', h: 54, text: 22, top: 9, outline: 4 },
} as const
type ButtonSize = keyof typeof SIZES

/** Background and caption of a button, and their height. */
function face(hue: Hue, label: string, w: number, size: ButtonSize) {
  const { picture, h, text, top, outline } = SIZES[size]
  const background = img('btn', `btn_${hue}${picture}` as Skin, w, h)
  const caption = txt('label', label, 'heading', w - 12)
    .font({ size: text, color: '#fffef4', out: BUTTON_OUTLINES[hue], ow: outline })
    .cx()
    .top(top)
  return box('', w, h, background, caption)
}

/**
 * Green = does or claims something, yellow = costs something or opens another place, blue = secondary, red = only closes. The
 * node "btn" is the background, which the game changes by this name; "label" is the caption.
 */
export function button<const Name extends string>(name: Name, hue: Hue, label: string, w = 180, size: ButtonSize = 'normal') {
  const shown = face(hue, label, w, size)
  return btn(name, w, shown.h, shown)
}

/** A button that is a picture, in a node "btn". */
export function pictureButton<const Name extends string>(name: Name, skin: Skin, w?: number, h?: number) {
  const picture = img('btn', skin, w, h).as(name)
  return btn(name, picture.w, picture.h, picture)
}

export const closeButton = <const Name extends string = 'closeBtn'>(name = 'closeBtn' as Name) =>
  pictureButton(name, 'close', 64, 66)

/** Opens the rules of a screen. Pages have it beside their title: `titleInfo`. */
export const infoButton = <const Name extends string>(name: Name) => pictureButton(name, 'info', 52, 52)

/** A small button that also takes touches around it. */
const step = <const Name extends string>(name: Name, hue: Hue, label: string) =>
  btn(name, 80, 72, face(hue, label, 70, 'small').mid())

const amountBar = <const Name extends string, Field extends Kid>(name: Name, field: Field) =>
  box(
    name,
    540,
    72,
    row(
      '',
      0,
      step('btn1', 'blue', '-10'),
      step('btn2', 'blue', '-1'),
      box('', 140, 54, img('', 'hollow', 140, 54), field),
      step('btn3', 'blue', '+1'),
      step('btn4', 'blue', '+10'),
      step('btn5', 'yellow', '最大'),
    )
      .cx()
      .cy(),
  )

/** Chooses an amount: four buttons around the number, and one for the maximum. 540 x 72. */
export const amountChooser = <const Name extends string>(name: Name) =>
  amountBar(name, txt('label', '1/36', 'name', 116).cx().top(9))

/** The same, but the number can also be typed. */
export const amountInput = <const Name extends string>(name: Name) =>
  amountBar(name, input('inputLabel', '', 116, 50, 'name').font({ size: 24, align: 'center' }).at(12, 1))

/** The arrows at both ends of a foot's tab list, for its `setArrow`. */
export const moreTabsArrows = () =>
  [img('moreLeft', 'arrow', 25, 34).at(103, 56).hide(), img('moreRight', 'arrow', 25, 34).at(695, 56).flip().hide()] as const
