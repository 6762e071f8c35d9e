import {
  awardStrip, box, btn, chest, closeButton, gemHeap, img, letters, list, packButton, packCard, photo, picture, showWindow,
  timePlate, txt, view,
} from '#view'

const item = packCard(691, 172, 50,
  awardStrip('itemList', 400, 0.6, 94).at(48, 58),
  packButton().at(482, 50))

const stage = showWindow(680, 430, 'crest', ['#fff3b0', '#ff9a2a', '#b0300f'], 500,
  () => photo(20124, 'full', 310, 50, 400, 357) + gemHeap(620, 420, 3, 48) + letters('每日双倍', 210, 170, 84, 'cream'))

export default view('dailyDoublePanel',
  box('', 720, 1280,
    img('stage', stage).at(20, 110),
    txt('', '每日任选一档 钻石双倍', 'heading').font({ size: 26 }).at(74, 306),
    btn('meiriBtn', 130, 140,
      img('btn', picture(130, 116, () => chest(8, 0, 114, { of: 'ruby' }))).as('freeChest'),
      txt('label', '', 'gold', 130).top(104),
    ).at(60, 356),
    timePlate('timeLabel', 170).at(200, 440),
    txt('', '今日剩余', 'hud', 170).at(200, 410),
    img('card', 'frame', 712, 596).at(4, 506),
    list('itemList', 691, 524).at(14, 544),
    closeButton().at(644, 96)),
  { rows: { item } })
