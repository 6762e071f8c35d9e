import { CardType, cardDays } from '#content/tables/shops/privileges'
import {
  box, button, HUES, holder, img, letters, list, object, photo, picture, radiance, rect, rich, section, strip, stroke, tabPage,
  txt, view, word,
} from '#view'

const item = box('', 190, 39,
  img('', picture(190, 39, () => rect(1.5, 1.5, 187, 36, 11, '#ffeecb', stroke('#d2a467', 2)))).as('line'),
  rich('label', '', 158, 'body', 24).font({ size: 18, bold: true }).at(8, 8),
  box('newImg', 26, 26,
    img('', picture(30, 28, () => rect(1, 1, 28, 26, 9, HUES.red[1], stroke(HUES.red[2], 2)))).as('newMark').at(-2, -1),
    txt('label', '新', 'num', 26).font({ size: 18, ow: 2 }).at(0, 1),
  ).at(163, 6))

/** Light behind the poster, which grows with the screen. */
const throne = picture(632, 570, () => radiance(632, 570, 200, 330, ['#ffe9a0', '#7a4fd0', '#1d1458']), { round: 18 })
const hero = picture(420, 400, () => photo(20101, 'full', 0, 0, 420, 400))
const title = picture(480, 130, () =>
  object('queen-crown', 'gold', 10, 12, 104, { rotate: -12 }) + letters('至尊特权', 280, 96, 76, 'gold'))

export default view('supremePrivilegePanel',
  tabPage('至尊特权', { scene: 'resources/ui/outPic/hallViolet.jpg', seam: 500 },
    img('', throne).as('throne').at(44, 148),
    box('', 420, 400, img('hero', hero)).at(34, 258),
    img('', title).as('title').at(54, 158),
    img('', 'photo_frame', 644, 580).at(38, 143),
    img('activeImg', word('生效中', 34, 'green')).at(530, 196).hide(),
    img('inactiveImg', word('未激活', 34, 'silver')).at(530, 196),
    img('', 'plate', 350, 76).at(62, 628),
    txt('tierLabel', '', 'gold', 330).font({ size: 28 }).at(72, 630),
    txt('dayLabel', '', 'hud', 330).font({ color: '#b9ff6a' }).at(72, 670),
    txt('privilegeLabel', '', 'gold', 200).font({ size: 24 }).at(449, 294),
    list('privilegeList', 190, 264).cells({ gap: [0, 5] }).at(454, 342),
    img('upArrow', 'small_arrow', 22, 16).at(632, 320).hide(),
    img('downArrow', 'small_arrow', 22, 16).at(538, 608).hide(),
    button('previewBtn', 'blue', '', 200, 'small').at(449, 648),
    img('', 'card_gold', 200, 216).at(42, 740),
    txt('dailyLabel', '', 'name', 180).font({ size: 24 }).at(52, 758),
    holder('dailyPos', 128).at(78, 802),
    box('dailyDot', 128, 128).at(78, 802),
    img('', 'hollow', 424, 216).at(254, 740),
    section('payLabel', '激活立即获得', 100).at(276, 760),
    strip('payList', 400, 88).cells({ gap: [10, 0], zoom: 0.6 }).at(266, 812),
    txt('', `每次购买持续${cardDays(CardType.supreme)}天`, 'small', 400).font({ size: 20 }).at(266, 914),
    button('buyBtn', 'yellow', '', 380, 'large').cx().top(990)),
  { rows: { item } })
