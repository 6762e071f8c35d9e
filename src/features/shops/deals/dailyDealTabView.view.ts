import { inWords } from '#content/tables/numerals'
import { BUNDLE_DAYS } from '#content/tables/rules'
import {
  awardStrip, banner, box, btn, holder, img, letters, limitNote, list, packButton, packCard, photo, present, tabBanner, tabPage,
  timePlate, txt, view,
} from '#view'

const item = packCard(691, 165, 160,
  img('', 'glow', 140, 140).at(26, 10),
  img('icon', 'toumingtuceng', 114, 112).at(39, 24),
  awardStrip('itemList', 310, 0.6, 96).at(158, 56),
  limitNote('limitLabel'),
  packButton(168, false, ['blue', 'yellow']).at(482, 62).allow('hue', 'daily deals have colours of their own'))

const bundle = <const Name extends string>(name: Name, skin: 'btn_blue_l' | 'btn_yellow_l', title: string) =>
  btn(name, 312, 128,
    img('btn', skin, 312, 128),
    holder('gridPos', 88).at(18, 16),
    txt('titleLabel', title, 'heading', 190).font({ size: 28 }).at(112, 20),
    txt('priceLabel', '', 'heading', 190).font({ size: 28 }).at(112, 60),
    txt('label', '', 'heading', 190).font({ size: 28 }).at(112, 60),
    box('note', 130, 34,
      img('', 'fill_red', 130, 34),
      txt('label', '', 'hud', 120).at(5, 3),
    ).at(176, -18).hide())

const market = banner(624, 214, 'spring', 4,
  () => present(336, 120, 86, 'ruby', -8) + photo(20142, 'full', 380, 4, 262, 234) + letters('每日特惠', 166, 82, 64, 'gold'))

export default view('dailyDealTabView',
  tabPage('每日特惠', { scene: 'resources/ui/outPic/hallGreen.jpg' },
    tabBanner(market, '天天上新 零点刷新', 244),
    timePlate('timeLabel', 200).at(76, 290),
    bundle('bundle1', 'btn_blue_l', '今日全包').at(42, 386),
    bundle('bundle2', 'btn_yellow_l', `${inWords(BUNDLE_DAYS)}日全包`).at(366, 386),
    list('itemList', 691, 580).at(14, 526)),
  { rows: { item } })
