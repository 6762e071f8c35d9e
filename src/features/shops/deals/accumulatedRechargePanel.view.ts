import {
  awardStrip, box, chest, gemHeap, img, letters, limitNote, list, packButton, packCard, photo, poster, tabBanner, tabPage,
  timePlate, txt, view,
} from '#view'

const listItem = packCard(694, 162, 50,
  awardStrip('itemList', 410, 0.6, 100).at(48, 54),
  limitNote('progressLabel').size(200).left(466),
  packButton().at(482, 62))

const treasury = poster(624, 270, ['#ffd8a0', '#c8384a', '#5c0c34'],
  () => photo(20116, 'full', 340, 14, 304, 272) + chest(286, 164, 110, { open: true }) + gemHeap(588, 276, 2, 50) +
    letters('累计充值', 176, 86, 68, 'gold'))

export default view('accumulatedRechargePanel',
  tabPage('累计充值', { scene: 'resources/ui/outPic/hallWood.jpg' },
    tabBanner(treasury, '达标领豪礼 领完再来一轮', 250),
    timePlate('timeLabel', 256).at(72, 292),
    box('totalLayer', 256, 38,
      img('bg', 'plate', 256, 38),
      txt('label', '', 'gold', 240).font({ size: 22 }).at(8, 4),
    ).at(72, 346).hide(),
    list('itemList', 694, 678).at(13, 428)),
  { rows: { listItem } })
