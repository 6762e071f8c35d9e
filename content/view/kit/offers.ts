import type { Picture } from '../../paint/svg'
import type { Kid } from '../node'
import { box, img, strip, txt } from '../nodes'
import { rowCover } from './widgets'

/** A row of awards; `pitch` is the distance from cell to cell. */
export const awardStrip = <const Name extends string>(name: Name, w: number, zoom: number, pitch: number) =>
  strip(name, w, Math.ceil(146 * zoom)).cells({ gap: [Math.round(pitch - 146 * zoom), 0], zoom })

/** The banner of a tab page, 624 wide, in its frame and with a slogan at the given height. */
export const tabBanner = (painted: Picture, slogan: string, sloganTop: number) => [
  img('banner', painted).at(48, 140),
  img('', 'photo_frame', 636, painted.h + 10).at(42, 135),
  txt('', slogan, 'heading').font({ size: 24 }).at(76, sloganTop),
]

/** A row in a list of packs, with name and limit at the top. The children are added below. */
export const packCard = <Kids extends Kid[]>(w: number, h: number, textLeft: number, ...kids: Kids) =>
  box(
    '',
    w,
    h,
    img('bg', 'card_white', 645, h - 8).cx(),
    txt('nameLabel', '', 'name', 300, 'left').at(textLeft, 12),
    ...kids,
    rowCover(645, h - 10).cx(),
  )

/** A short text above the button of a `packCard`. */
export const limitNote = <const Name extends string>(name: Name) =>
  txt(name, '', 'small', 176).font({ size: 21, bold: true }).at(478, 24)

/** An invisible layer behind a pop-up, as high as the screen, which receives the taps beside the pop-up. */
export const tapGround = <const Name extends string>(name: Name) => img(name, 'toumingtuceng', 720, 1600).top(-160)
