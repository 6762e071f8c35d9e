import { awardStrip, box, dialog, img, list, medal, symbol, titleBand, txt, view } from '#view'

const item = box('', 584, 166,
  img('bg', 'card_white', 584, 166),
  img('bigBg', 'card_gold', 584, 166),
  img('band', titleBand('teal')).at(2, 1),
  txt('titleLabel', '', 'heading', 340, 'left').font({ size: 24 }).at(20, 6),
  awardStrip('itemList', 540, 0.62, 112).at(22, 60),
  img('bigMark', symbol.burstWith('大奖', 'red', 72)).at(508, 2))

export default view('adventureTripAwardPanel',
  dialog('旅程奖励', 660, 960, {},
    img('', 'chip', 300, 46).cx().top(66),
    img('coin', medal('compass', 'gold', 'leaf', 52)).at(166, 63),
    txt('', '当前积分', 'name').font({ size: 24 }).at(234, 73),
    txt('scoreLabel', '', 'name', 120).font({ color: '#d45500' }).at(340, 72),
    list('itemList', 584, 794).cells({ gap: [0, 10] }).at(38, 126)),
  { rows: { item } })
