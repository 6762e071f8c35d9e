import {
  activityBanner, activityRow, box, fullHeight, holder, img, list, listGround, photo, progress, slogan, timePlate, txt, view,
} from '#view'

export default view('cumulativeRechargeGiftPanel',
  fullHeight(box('', 720, 1280,
    img('bg', listGround('ruby'), 720, 944).at(0, 336),
    img('jitianBg', listGround('sky'), 720, 944).at(0, 336).hide(),
    img('topBg', activityBanner('累充好礼', 'ruby', 'piggy-bank', () => photo(20160, 'full', 372, -10, 390, 348))),
    slogan(''),
    txt('descLabel', '', 'num', 390, 'left').at(36, 220),
    box('timeLayer', 230, 44, timePlate('timeLabel')).at(32, 262),
    box('prize', 703, 150,
      img('', 'card_gold', 703, 150),
      img('', 'rays', 170, 146).at(-2, 0),
      holder('gridPos', 117).at(24, 14),
      txt('', '第', 'name').at(164, 28),
      txt('bigDayLabel', '', 'gold', 56).font({ size: 42, ow: 6 }).at(196, 14),
      txt('', '天大奖', 'name').at(254, 28),
      txt('nameLabel', '', 'name', 310, 'right').font({ size: 28, color: '#c2361c' }).at(364, 26),
      progress('bar', 'barLabel', 512).at(164, 88)).at(8, 350),
    list('listView', 703, 632).at(8, 510))),
  { rows: { listItem: activityRow('fire', 703, 157, 0, 8) } })
