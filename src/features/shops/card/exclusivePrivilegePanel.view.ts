/*
 * Lays out the tab page with the list of cards above the free daily gift, and the template of a
 * card's row. The row's code fills the named nodes, and it also moves some of them, such as the
 * daily awards and the badge.
 */
import {
  box, chest, img, itemPlace, items, list, packButton, picture, rich, rowsOf, series, strip, symbol, tabPage, txt, view,
} from '#view'

/**
 * A function, so that the two strips get separate nodes.
 */
const awards = () => items([], { zoom: 0.6, gap: [4, 0] })

/**
 * The daily places start at 52 + 84 = 136 with a step of 84, the same numbers as DAILY in the
 * row's code, which sets them again. The badge has a box of its own so that it can bob while the
 * plate and labels stay still.
 */
const cardItem = box('', 638, 383,
  img('bg', 'toumingtuceng', 630, 366).at(4, 5),
  img('', 'photo_frame', 638, 376),
  box('perpetualLabel', 130, 34,
    img('', 'plate', 130, 34),
    txt('label', '终身有效', 'gold', 120).font({ size: 21, ow: 4 }).at(5, 3),
  ).at(236, 34),
  rich('descLabel', '', 370, 'hud', 28).font({ size: 21 }).at(30, 88),
  img('', 'plate_plain', 380, 88).at(20, 176),
  txt('dailyLabel', '每日可领', 'gold').font({ size: 22, ow: 4 }).at(30, 205),
  series(1, 3, i => itemPlace(`daily${i}`, 80).at(52 + i * 84, 180)),
  img('', 'plate_plain', 380, 94).at(20, 268),
  rich('nowLabel', '立<br/>即<br/>领<br/>取', 30, 'gold', 21).font({ size: 19, ow: 3 }).at(34, 273),
  strip('payList', 326, 88, awards()).at(68, 271),
  box('discount', 206, 150,
    img('', 'plate', 206, 66).top(84),
    txt('oldLabel', '原价:¥328', 'hud', 190).at(8, 89),
    txt('timeLabel', '', 'good', 190).font({ color: '#b9ff6a', out: '#174a12', ow: 4 }).at(8, 116),
    box('badge', 84, 84,
      img('', symbol.burstWith('特惠', 'red', 84)).as('badge'),
    ).at(126, 8),
  ).at(412, 130).hide(),
  packButton(206).at(412, 286))

/**
 * The list is 834 high and a row 383, so two cards fit and the third has to be scrolled to.
 */
export default view('exclusivePrivilegePanel',
  tabPage('专属特权', {},
    list('cardList', 638, 834, rowsOf('exclusivePrivilegePanel', 'cardItem', [{}, {}], { gap: [0, 0] })).at(41, 146),
    box('', 638, 122,
      img('', 'card_gold', 638, 122),
      img('', picture(84, 84, () => chest(0, 0, 84, { of: 'sky' }))).as('gift').at(14, 16),
      txt('', '每日免费礼', 'name').at(102, 24),
      txt('', '人人可领', 'small').font({ size: 21 }).at(104, 64),
      strip('freeList', 186, 88, awards()).at(254, 15),
      packButton().at(452, 24),
    ).at(41, 986)),
  { rows: { cardItem } })
