import { duanBadge } from '../../paint/places'
import { radiance, showcase } from '../../paint/shops'
import { picture } from '../../paint/svg'
import { burstWith } from '../../paint/symbols'
import { HUES, type Hue, type Shades } from '../../paint/theme'
import { letters } from '../../paint/words'
import type { Kid, Skin } from '../node'
import { box, btn, holder, img, txt } from '../nodes'
import { amountInput } from './buttons'
import { dialog } from './shells'

/** A light outline, so that dark and red prices are readable on a button. */
const ON_BUTTON = { out: '#fff0b4', ow: 5 }

/** The icon of a currency and an amount, on paper or on a button. `drawPrice` centres them. */
export const priceTag = (w: number, size = 24, isOnButton = false) =>
  box(
    'price',
    w,
    44,
    img('icon', 'icon_baoshi', 40, 40).at(w / 2 - 50, 2),
    txt('label', '', 'name', w - 48, 'left')
      .font({ size, ...(isOnButton && ON_BUTTON) })
      .left(w / 2 - 6)
      .cy(),
  )

/** The button that `drawPackButton` draws: by default yellow buys and green claims. */
export function packButton(w = 168, isLarge = false, [buy, claim]: readonly [Hue, Hue] = ['yellow', 'green']) {
  const skin = (hue: Hue) => `btn_${hue}${isLarge ? '_l' : ''}` as Skin
  const [h, size, top] = isLarge ? [92, 34, 20] : [72, 27, 14]
  return btn(
    'btn',
    w,
    h,
    img('btn', skin(buy), w, h),
    img('highlight', skin(claim), w, h).hide(),
    txt('label', '', 'heading', w - 12)
      .font({ size, color: '#fffef4', out: '#7a3a14' })
      .at(6, top),
  )
}

/** The nodes of `BuyPanel` in a dialog. Nodes of a subclass can be placed from y 516 on. */
export const buyDialog = <Kids extends Kid[]>(h: number, ...kids: Kids) =>
  dialog(
    '购买',
    640,
    h,
    { close: 'DTSKDtips01dagban' },
    img('', showcase()).as('showcase').at(40, 66),
    holder('gridPos', 146).cx().top(102),
    txt('nameLabel', '', 'name', 500).font({ size: 28 }).cx().top(273),
    amountInput('layer1').cx().top(332),
    btn(
      'buyBtn',
      280,
      92,
      img('btn', 'btn_yellow_l', 280, 92),
      priceTag(260, 32, true).at(10, 19),
      txt('label', '', 'heading', 260).font({ size: 34, out: '#7a3a14' }).at(10, 20),
    )
      .cx()
      .top(412),
    ...kids,
  )

/** A payment product in a grid of three columns. */
export const productCell = (hue: Shades) =>
  box(
    '',
    233,
    310,
    img('bg', 'card_gold', 223, 300).at(5, 6),
    img(
      '',
      picture(203, 176, () => radiance(203, 176, 101, 92, hue), { round: 14 }),
    )
      .as('ground')
      .at(15, 16),
    img('icon', 'toumingtuceng', 190, 160).at(21, 18),
    box(
      'bonus',
      203,
      32,
      img('', 'float_plate', 203, 32),
      txt('descLabel', '', 'gold', 196).font({ size: 19, ow: 4 }).at(4, 3),
    ).at(15, 158),
    txt('nameLabel', '', 'name', 200).cx().top(196),
    img('', 'btn_yellow_s', 176, 54).cx().top(236),
    txt('priceLabel', '', 'heading', 160).font({ size: 26, out: '#7a3a14' }).cx().top(242),
    img('badge', burstWith('双倍')).as('ZSSCJB02').at(0, 0),
  )

/** A crowned shield with the player's VIP level in the named label. */
export const vipBadge = <const Name extends string>(name: Name) =>
  box(
    '',
    132,
    132,
    img(
      '',
      duanBadge(6, HUES.red, () => letters('VIP', 80, 70, 30, 'cream')),
      132,
      132,
    ).as('vipBadge'),
    txt(name, '', 'gold', 70).font({ size: 36 }).at(31, 58),
  )
