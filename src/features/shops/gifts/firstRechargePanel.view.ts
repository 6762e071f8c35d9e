import {
  awardStrip, box, button, chest, closeButton, gemHeap, holder, img, letters, medal, pictureButton, podium, rich, type Shades,
  section, showWindow, surface, tapGround, txt, view,
} from '#view'

const RED: Shades = ['#ffe0a0', '#f0563a', '#8c1428']
const stage = showWindow(592, 560, 'plaque', RED, 430,
  () => podium(435, 420, 136, RED) + gemHeap(236, 520, 3, 52) + chest(30, 356, 170, { open: true }) +
    letters('首充', 156, 180, 112, 'gold') + letters('豪礼', 156, 296, 112, 'gold'))

export default view('firstRechargePanel',
  box('', 720, 1280,
    tapGround('di'),
    img('firstRechargeditu', stage).at(30, 180),
    holder('figureLayer', 0),
    img('card', 'frame', 612, 300).at(20, 700),
    img('', 'plate', 190, 48).at(350, 634),
    txt('nameLabel', '', 'gold', 140).font({ size: 28 }).at(362, 639),
    pictureButton('chakan', medal('magnifying-glass', 'gold', 'sky', 72)).at(508, 620),
    rich('descLabel', '', 540, 'name').font({ size: 24, align: 'center', valign: 'top' }).at(56, 738),
    section('dayLabel', '第1天奖励', 150).cx(-34).top(788),
    awardStrip('itemList', 450, 0.7, 112).at(101, 840),
    button('btn', 'yellow', '', 320, 'large').at(166, 1014),
    box('waitLayer', 560, 60,
      img('', 'float_plate', 560, 60),
      txt('label', '明日登录即可领取', 'gold', 560).font({ size: 32 }).top(9),
    ).at(46, 1025),
    closeButton().at(600, 150)),
  { pictures: { btn: surface.button('yellow', 92) } })
