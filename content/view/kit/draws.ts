import { BUTTON_OUTLINES } from '#config/panels/buttonOutlines.table'
import { prizePlate } from '../../paint/draws'
import { circle, linear, picture, rect } from '../../paint/svg'
import { INK, type Material } from '../../paint/theme'
import type { Skin } from '../node'
import { box, btn, checkBox, img, txt } from '../nodes'
import { button } from './buttons'

export * from '../../paint/draws'

/** The nodes of `SkipBox`, 170 x 46: light over a scene, brown on paper. */
export const skipBox = (style: 'hud' | 'body' = 'hud') =>
  btn(
    'skipBtn',
    170,
    46,
    checkBox('box', 'check_box', 44, 46),
    img('tick', 'icon_gou', 44, 40).at(3, -1),
    txt('label', '跳过动画', style, 120, 'left').font({ size: 23 }).at(50, 8),
  )

/** The nodes of `RingGauge`, 140 x 170: a ring around an 80 px picture, above its caption and value. */
export const ringGauge = <const Name extends string>(name: Name, caption: string, core: Skin, track: string) =>
  btn(
    name,
    140,
    170,
    img(
      '',
      picture(110, 110, () => circle(55, 55, 55, INK) + circle(55, 55, 51, track)),
    )
      .as('gauge')
      .at(15, 0),
    img(
      'bar',
      picture(110, 110, () => circle(55, 55, 51, linear('#fff6b8 #ffc63a@0.5 #ff8a1e'))),
    ).at(15, 0),
    img('core', core).at(30, 15),
    img('', 'plate', 136, 62).at(2, 108),
    txt('caption', caption, 'hud', 120).at(10, 112),
    txt('label', '', 'gold', 120).font({ size: 21 }).at(10, 138),
  )

/** A draw's button below a chip with its ticket and "costLabel", 270 x 136. */
export const ticketButton = <const Name extends string>(
  name: Name,
  hue: 'green' | 'yellow',
  label: string,
  ticket: Skin,
  cost: string,
) =>
  btn(
    name,
    270,
    136,
    img('btn', `btn_${hue}_l`, 270, 92).top(44),
    txt('label', label, 'heading', 250).font({ size: 34, color: '#fffef4', out: BUTTON_OUTLINES[hue] }).at(10, 64),
    img('', 'card_white', 150, 46).at(60, -2),
    img('', ticket, 50, 50).at(78, -6),
    txt('costLabel', cost, 'name', 70, 'left').at(132, 3),
  )

/** Darkens a page of any height during an opening, like the layer below dialogs. */
export const darkCover = <const Name extends string>(name: Name) =>
  img(
    name,
    picture(8, 8, () => rect(0, 0, 8, 8, 0, '#000000', { opacity: 0.9 }), { slice: [2, 2, 2, 2] }),
    720,
    2400,
  ).top(-560)

/** Shown only where ads are offered. */
export const adButton = () => button('adBtn', 'blue', '', 260, 'small').hide()

/** The row that `PrizeItem` draws, 124 x 130. */
export const prizeCell = (of: Material) =>
  box(
    '',
    124,
    130,
    img('bg', prizePlate(124, of)).as('prizePlate'),
    img('icon', 'toumingtuceng', 92, 90).at(16, 12),
    img('', 'level_plate', 84, 28).at(20, 100),
    txt('countLabel', '', 'num', 80).font({ size: 21 }).at(22, 100),
  )
