import {
  box, btn, chest, frames, gemHeap, HUES, img, letters, list, money, photo, picture, pictureButton, poster, progress, rect, rich,
  section, strip, stroke, tabPage, txt, view, vipBadge,
} from '#view'

const tabBtn = box('', 184, 138,
  img('bg', 'card_paper', 178, 128).at(0, 6),
  img('selectBg', 'card_gold', 178, 128).at(0, 6).hide(),
  img('gift', 'toumingtuceng', 96, 72).at(41, 14),
  txt('label', '', 'heading', 156).font({ size: 25 }).at(11, 88),
  img('lock', 'YXJNzhezhaoWJS', 38, 44).at(10, 18))

const CHESTS = ['wood', 'leaf', 'sky', 'violet', 'ruby', 'night'] as const
const giftChest = (rank: number) => picture(96, 72, () => chest(8, -6, 80, { of: CHESTS[rank] }))

const newMark = picture(55, 26, () =>
  rect(1, 1, 48, 24, 9, HUES.red[1], stroke(HUES.red[2], 2)) + letters('新', 25, 20, 18, 'cream'))

/** Fills the space below the privileges on a tall screen. */
const guests = poster(444, 230, HUES.purple, () =>
  photo(20137, 'full', -18, 8, 250, 226) + photo(20122, 'full', 212, 8, 250, 226) + photo(20141, 'full', 82, -4, 280, 250))

export default view('vipPrivilegePanel',
  tabPage('贵族特权', { seam: 1104 },
    money('copperPos').at(356, 20),
    money('goldPos').at(536, 20),
    box('expLayer', 636, 132,
      img('', 'card_gold', 636, 128),
      vipBadge('levelLabel').at(10, 0),
      progress('bar', 'barLabel', 410).at(152, 28),
      pictureButton('addBtn', 'plus', 54, 56).at(568, 15),
      rich('nextLabel', '', 470, 'name', 30).font({ size: 22 }).at(156, 74),
    ).at(42, 146),
    list('tabList', 184, 820).at(42, 286),
    img('banner',
      poster(444, 250, HUES.red, () =>
        photo(20125, 'full', 200, 44, 244, 216) + chest(40, 76, 170, { of: 'ruby', open: true }) + gemHeap(196, 242, 2, 44)))
      .at(230, 296),
    img('', 'photo_frame', 456, 260).at(224, 291),
    txt('vipTitle', '', 'heading', 420).font({ size: 34, out: '#6b1410', color: '#ffe25e' }).at(242, 306),
    img('', 'hollow', 452, 128).at(226, 562),
    strip('giftList', 408, 102).cells({ gap: [3, 0], zoom: 0.68 }).at(249, 576),
    btn('buyBtn', 280, 92,
      img('btn', 'btn_yellow_l', 280, 92),
      rich('label', '', 268, 'heading', 44).font({ size: 32, out: '#7a3a14', align: 'center' }).at(6, 20),
    ).at(312, 704),
    txt('activeLabel', '', 'bad', 440).font({ size: 24 }).at(232, 734),
    section('sectionLabel', '专属特权', 140).at(248, 810),
    box('', 444, 236, img('guests', guests)).at(230, 870),
    img('', 'hollow', 452, 250).at(226, 852),
    rich('descLabel', '', 400, 'body', 36).font({ valign: 'top' }).size(400, 220).at(252, 866)),
  { rows: { tabBtn }, pictures: { new: newMark, ...frames('gift', 0, CHESTS.length - 1, giftChest) } })
