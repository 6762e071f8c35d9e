import { sevenLogins } from '#content/tables/activities/passes'
import { inWords } from '#content/tables/numerals'
import { box, grid, HUES, holder, img, landBackdrop, photo, poster, series, slogan, txt, view } from '#view'

const claimedMark = (w: number, h: number) =>
  box('claimed', w, h,
    img('', 'plate_plain', w - 4, h - 6).at(2, 1),
    img('', 'icon_gou', 92, 80).cx().top(h / 2 - 36))

const item1 = box('', 216, 244,
  img('bg', 'card_white', 216, 244),
  img('lit', 'card_gold', 216, 244),
  img('', 'btn_blue_s', 196, 50).at(10, 8),
  txt('dayLabel', '', 'heading', 180).font({ size: 25, out: '#143a86' }).at(18, 12),
  img('', 'glow', 190, 170).cx().top(42),
  holder('icon', 120).cx().top(68),
  txt('countLabel', '', 'num', 104, 'right').at(54, 152),
  txt('nameLabel', '', 'name', 196).font({ size: 23 }).at(10, 196),
  claimedMark(216, 244))

/** The hero of the last day. */
const lastHero = () => photo(20141, 'full', 392, -4, 322, 290)
const item2 = box('', 680, 232,
  img('bg', poster(668, 222, HUES.red, lastHero)).as('seventhDay').at(6, 5),
  img('', 'photo_frame', 680, 232),
  img('lit', 'rays', 220, 220).at(6, 6),
  holder('icon', 150).at(41, 41),
  txt('countLabel', '', 'num', 130, 'right').font({ size: 26 }).at(44, 142),
  txt('dayLabel', '', 'gold', 220, 'left').font({ size: 46, ow: 7 }).at(218, 40),
  txt('nameLabel', '', 'heading', 220, 'left').at(218, 112),
  claimedMark(680, 232))

export default view('sevenLoginPanel',
  box('', 720, 1280,
    img('bg', landBackdrop('七日登录', 'dusk', 11, () => photo(20147, 'full', 362, 10, 400, 380))).top(-160),
    slogan(`每天登录，第${inWords(sevenLogins.length)}天送传说英雄！`),
    img('', 'plate', 350, 76).at(28, 248),
    txt('', '已领取', 'heading').font({ size: 26 }).at(48, 268),
    txt('dayLabel', '', 'gold', 50).font({ size: 50, ow: 7 }).at(130, 250),
    txt('', '天', 'heading').font({ size: 26 }).at(184, 268),
    txt('signLabel', '', 'num', 100, 'right').font({ size: 28, color: '#b9ff6a', out: '#174a12' }).at(254, 266),
    grid('', 3, 16, series(1, 6, i => holder(`itemPos${i}`, 216, 244))).at(20, 376),
    holder('itemPos7', 680, 232).at(20, 896)),
  { rows: { item1, item2 } })
