import {
  awardStrip, box, chest, closeButton, gemHeap, holder, img, packButton, podium, present, type Shades, showWindow, symbol,
  tapGround, txt, view, word,
} from '#view'

const MEADOW: Shades = ['#e4ffb0', '#3fb56a', '#14594a']
const NIGHT: Shades = ['#bfe0ff', '#4a62dc', '#22206e']
const stage = (hue: Shades, wares: () => string) =>
  showWindow(560, 600, 'arch', hue, 280, () => podium(280, 461, 170, hue) + wares())
const glade = stage(MEADOW, () => present(14, 400, 120, 'pink', -8) + present(436, 410, 110, 'sky', 8))
const camp = stage(NIGHT, () => chest(8, 386, 136, { open: true }) + gemHeap(486, 520, 3, 54))

export default view('chaozhiGiftPanel',
  box('', 720, 1280,
    tapGround('di'),
    box('midLayer', 720, 1280,
      img('chaozhiGift-beijingxiannv', glade).at(56, 150),
      img('chaozhiGift-beijingluren', camp).at(56, 150),
      holder('figureLayer', 0),
    ).through(),
    img('card', 'frame', 592, 290).at(40, 700),
    img('chaozhiGift-wenzixiannv', word('林间仙礼', 88, 'green')).cx(-24).top(628),
    img('chaozhiGift-wenziluren', word('旅人秘宝', 88)).cx(-24).top(628),
    img('', symbol.burstWith('超值', 'red', 124)).as('badge').at(52, 200),
    txt('descLabel', '', 'name', 520).font({ size: 24 }).at(76, 774),
    awardStrip('itemList', 510, 0.73, 116).at(81, 826),
    packButton(320, true).at(176, 1004),
    closeButton().at(590, 170)))
