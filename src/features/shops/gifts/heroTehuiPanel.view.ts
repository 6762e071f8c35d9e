import {
  awardStrip, box, button, closeButton, img, letters, list, photo, podium, type Shades, section, showWindow, timePlate, txt, view,
} from '#view'

const ICE: Shades = ['#e0fbff', '#2fa8e0', '#143a86']
const stage = showWindow(640, 640, 'slant', ICE, 440,
  () => podium(446, 540, 160, ICE) + photo(20133, 'full', 190, 90, 530, 473) +
    letters('英雄', 150, 226, 104, 'gold') + letters('特惠', 150, 334, 104, 'gold'))

export default view('heroTehuiPanel',
  box('', 720, 1280,
    img('stage', stage).at(40, 130),
    txt('', '限购一次 已有则得碎片', 'heading', 260).font({ size: 22 }).at(62, 494),
    img('', 'plate', 254, 132).at(66, 538),
    awardStrip('itemList1', 230, 0.73, 115).at(82, 551),
    img('card', 'frame', 672, 240).at(24, 730),
    section('', '购买再送', 170).cx().top(764),
    list('itemList2', 575, 115).cells({ cols: 5, gap: [8, 8], zoom: 0.73 }).cx(-12).top(814),
    img('', 'float_plate', 560, 54).cx().top(978),
    timePlate('countLabel', 200).at(316, 983),
    txt('', '剩余时间', 'heading').font({ size: 24 }).at(216, 989),
    button('buyBtn', 'yellow', '', 320, 'large').cx().top(1040),
    closeButton().at(634, 110)))
