import { inWords } from '#content/tables/numerals'
import { NEWBIE_DAYS } from '#content/tables/shops/packs'
import {
  awardStrip, box, btn, chest, circle, darker, faded, GOLD, HUES, INK, img, letters, limitNote, linear, list, money, object,
  PAPER, packCard, path, photo, picture, poster, radial, rect, rich, type Shades, strip, stroke, tabBanner, tabPage,
  timePlate, txt, view,
} from '#view'

const pennant = ([light, mid, dark]: Shades) =>
  picture(104, 198, () =>
    path('M10 12 H94 V160 L52 192 L10 160Z', linear(`${light} ${mid}@0.5 ${dark}`), stroke(INK, 4)) +
    path('M19 20 V155 L52 180 L85 155 V20', 'none', stroke(darker(mid, 0.2), 2)) +
    rect(2, 4, 100, 14, 7, linear(GOLD.join(' ')), stroke(INK, 3)))

const dayItem = box('', 104, 198,
  img('XSTHXCQK2', pennant(PAPER)),
  img('XSTHXCQK1', pennant(HUES.yellow)),
  rich('label', '', 44, 'name', 40).font({ size: 33, align: 'center' }).at(30, 34))

const shine = () => circle(60, 60, 60, radial('#ffe27a #ffe27a/0'))
const stateIcon = (paint: () => string) => picture(120, 120, paint)
const item = packCard(691, 165, 160,
  img('MRTHJMtb01', stateIcon(() => chest(4, 4, 112))).at(36, 20),
  img('MRTHJMtb02', stateIcon(() => shine() + chest(4, 4, 112, { open: true }))).at(36, 20),
  img('MRTHJMtb03', stateIcon(() => faded(0.5, chest(4, 4, 112)) + object('check-mark', 'leaf', 40, 44, 72))).at(36, 20),
  awardStrip('itemList', 310, 0.6, 100).at(158, 56),
  limitNote('limitLabel'),
  btn('btn', 168, 72,
    img('MRTHJManniuhui', 'btn_grey', 168, 72),
    img('MRTHJManniulan', 'btn_blue', 168, 72),
    img('MRTHJManniuhuang', 'btn_yellow', 168, 72),
    txt('label', '', 'heading', 156).font({ size: 27 }).at(6, 14),
  ).at(482, 62).allow('hue', 'daily deals have colours of their own'))

const welcome = poster(624, 214, ['#d2fff3', '#22b0a6', '#0c5a74'],
  () => object('sprout', 'leaf', 340, 124, 84) + photo(20117, 'full', 380, 4, 262, 234) + letters('新手特惠', 166, 82, 64, 'green'))

export default view('xinshouTehuiPanel',
  tabPage('新手特惠', {},
    money('money1').at(536, 22),
    money('money2').at(350, 22),
    tabBanner(welcome, `创角${inWords(NEWBIE_DAYS)}日 每天解锁新礼包`, 244),
    box('timeLayer', 244, 38, timePlate('timeLabel')).at(76, 290),
    strip('dayList', 640, 180).cells({ gap: [0, 0], zoom: 0.87 }).at(43, 372),
    list('itemList', 691, 546).at(14, 560)),
  { rows: { item, dayItem } })
