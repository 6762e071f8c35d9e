/*
 * Lays out the monthly card popup: a painted banner under a frame, a ribbon with the title, the
 * perk list, the days label and the offer button. The node names are the keys that the panel class
 * uses through `ui`, and `rows` exports the template of a perk.
 */
import { mower } from '#content/paint/garden'
import { box, button, closeHint, group, img, letters, list, object, photo, poster, rich, tip, txt, view } from '#view'

const banner = poster(560, 300, ['#e4ff9a', '#4db95c', '#12564a'], () =>
  photo(20146, 'full', 240, 10, 340, 300) + letters('花园', 130, 104, 86, 'gold') + letters('月卡', 130, 196, 86, 'gold') +
    group('translate(84 256)', mower()) + object('sickle', 'steel', 140, 214, 76) + object('potion-ball', 'leaf', 212, 220, 72))

const item = box('', 469, 58,
  img('', 'chip', 469, 56),
  img('', 'icon_gou', 32, 32).at(14, 12),
  rich('label', '', 400, 'name', 30).font({ size: 23 }).at(56, 13),
  img('img', 'toumingtuceng', 50, 50).at(170, 3),
  txt('numLabel', '', 'name', 140, 'left').font({ color: '#e0761a' }).at(220, 11))

/**
 * Six rows of 58 with gaps of 5 need 373 pixels, which just fits the list's height of 374.
 */
export default view('gardenMonthlyCardPanel',
  tip(640, 990, 'panelBg',
    img('banner', banner).at(40, 40),
    img('', 'photo_frame', 572, 310).at(34, 35),
    img('', 'ribbon_green', 440, 92).cx().top(316),
    txt('titleLabel', '', 'title', 300).font({ size: 32, out: '#1d5a12' }).cx().top(332),
    list('equityList', 469, 374).cells({ gap: [0, 5] }).cx().top(414),
    txt('timeDownLabel', '', 'name', 500).font({ size: 24, color: '#e0761a' }).cx().top(792),
    button('oneKeyBuyBtn', 'yellow', '', 300, 'large').cx().top(826),
    txt('tipsLabel', '', 'small', 540).cx().top(922),
    closeHint(1010)),
  { rows: { item } })
