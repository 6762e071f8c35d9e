import { plainColour, trackDot } from '../../paint/passes'
import type { Skin } from '../node'
import { box, holder, img, strip, txt } from '../nodes'
import { button, closeButton, pictureButton } from './buttons'
import { awardStrip } from './offers'
import { progress, section } from './widgets'

export * from '../../paint/journeys'
export * from '../../paint/passes'

/** Left edges of the free and the paid column in a row. */
const [FREE, PAID] = [164, 308]

/** One award of a level, as `ProgressRewardsCell` draws it. */
export const passCell = () =>
  box(
    '',
    91,
    99,
    holder('gridPos', 88).at(0, 9),
    box('effectPos', 0, 0),
    img('gou', 'icon_gou', 56, 50).at(16, 28),
    img('lock', 'YXJNzhezhaoWJS', 32, 36).at(0, 1),
    img('dot', 'icon_tishi', 28, 28).at(64, 0),
  )

/** One level with its part of the track. The two pictures for the dots must be in the view's sheet under these names. */
export const passRow = (w: number, h: number, [unlit, lit]: readonly [string, string]) =>
  box(
    '',
    w,
    h,
    img('', 'card_white', 136, h).left(FREE),
    img('', 'card_gold', w - PAID, h).left(PAID),
    img('', 'plate_plain', 112, 52).at(0, 35),
    txt('count', '', 'gold', 104).font({ size: 28 }).at(4, 42),
    img('track', plainColour('#2b1638'), 12, h).left(131),
    img('fill', plainColour('#ffc02e'), 8, h).left(133),
    img('dot', trackDot(false)).as(unlit).at(124, 48),
    img('litDot', trackDot(true)).as(lit).at(124, 48),
    box('cell1', 91, 99).at(FREE + 24, 4),
    strip('itemList', w - PAID - 24, 99)
      .cells({ gap: [6, 0] })
      .at(PAID + 12, 4),
    box(
      'start',
      w - FREE,
      h,
      img('', 'card_paper', w - FREE, h),
      txt('', '从这里出发，奖励就在前方！', 'name', w - FREE).top(40),
    ).left(FREE),
  )

const column = <const Name extends string>(name: Name, skin: Skin, left: number, w: number) =>
  box('', w, 46, img('', skin, w, 46), txt(name, '', 'heading', w).font({ size: 23 }).top(4)).left(left)

/** The titles above the three columns of `passRow`. */
export const passTitles = (w: number) =>
  box(
    'titles',
    w,
    46,
    column('title1', 'btn_wood_s', 0, FREE - 8),
    column('title2', 'btn_blue_s', FREE, 136),
    column('title3', 'btn_red_s', PAID, w - PAID),
  )

/** The present level, the bar towards the next one and a plus button, 56 high. */
export const passLevel = (w: number, icon: Skin) =>
  box(
    'progress',
    w,
    56,
    img('', 'cells_zhezhao', w, 56),
    img('', 'plate', w, 56),
    img('icon', icon, 52, 52).at(10, 2),
    txt('levelLabel', '', 'gold', 96).font({ size: 28 }).at(62, 9),
    progress('bar', 'barLabel', w - 226).at(162, 13),
    pictureButton('jia', 'plus', 48, 48).at(w - 56, 4),
  )

/** The page that sells a pass: a poster above the awards that it gives at once and in total. */
export const passOffer = () =>
  box(
    '',
    696,
    960,
    img('bg', 'toumingtuceng', 600, 380).at(48, 0),
    img('card', 'frame', 620, 516).at(38, 346),
    txt('descLabel', '', 'body', 540).font({ size: 22, bold: true, wrap: true }).cx().top(384),
    section('ljhd1', '购买后立即获得', 130).cx().top(426),
    img('', 'hollow', 472, 141).at(112, 466),
    awardStrip('list1', 448, 117 / 146, 127).at(132, 478),
    txt('emptyLabel', '提升宝典等级后即可领取', 'body', 432).font({ size: 24 }).at(132, 520).hide(),
    section('', '本期累计可得', 140).cx().top(626),
    img('', 'hollow', 472, 141).at(112, 666),
    awardStrip('list2', 448, 117 / 146, 127).at(132, 678),
    button('buyBtn', 'yellow', '', 320, 'large').cx().top(868),
    closeButton().at(606, 0),
  ).through()
