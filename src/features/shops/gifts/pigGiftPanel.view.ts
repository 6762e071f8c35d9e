import {
  awardStrip, box, closeButton, copperHeap, holder, img, medal, object, packButton, pictureButton, podium, rich, type Shades,
  showWindow, tapGround, txt, view,
} from '#view'

const PINK: Shades = ['#ffe6f0', '#ff7cae', '#a82a6c']
const stage = showWindow(620, 620, 'dome', PINK, 286,
  () => podium(286, 481, 170, PINK) + copperHeap(76, 560, 3, 58) + copperHeap(540, 570, 3, 56) +
    object('piggy-bank', 'gold', 410, 340, 190, { rotate: 6 }))

export default view('pigGiftPanel',
  box('', 720, 1280,
    tapGround('di'),
    img('stage', stage).at(50, 130),
    holder('figureLayer', 0),
    img('card', 'frame', 652, 290).at(34, 700),
    img('title', 'toumingtuceng', 440, 120).cx().top(634),
    box('topLayer', 76, 220,
      img('', 'plate', 56, 130).at(10, 0),
      rich('nameLabel', '', 40, 'heading', 36).font({ align: 'center' }).at(18, 26),
      pictureButton('chakan', medal('magnifying-glass', 'gold', 'sky', 76)).top(136),
    ).at(78, 310).through(),
    txt('descLabel', '', 'name', 560).font({ size: 24 }).cx().top(774),
    awardStrip('itemList', 570, 0.73, 116).cx().top(826),
    packButton(320, true).cx().top(1004),
    closeButton().at(620, 170)))
