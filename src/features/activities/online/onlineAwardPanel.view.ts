import {
  box, closeButton, holder, img, letters, list, object, photo, plainObject, present, progress, showWindow, txt, view,
} from '#view'

const MINT = ['#d2fff3', '#2ed1b2', '#0d7d78'] as const

const front = () =>
  object('hourglass', 'gold', 60, 196, 130, { rotate: -12 }) + present(190, 236, 96, 'pink', 8) +
  present(276, 262, 70, 'sky', -8) +
  photo(20138, 'full', 340, 24, 340, 340) + letters('在线奖励', 206, 170, 78, 'gold')

const item = box('', 130, 124,
  holder('gridPos', 102).at(14, 6),
  img('lock', 'YXJNzhezhaoWJS', 30, 36).at(8, 0),
  txt('timeLabel', '', 'num', 130).font({ size: 20, color: '#b9ff6a', out: '#174a12' }).top(100))

export default view('onlineAwardPanel',
  box('', 690, 850,
    img('top', showWindow(660, 380, 'plaque', MINT, 490, front)).at(15, 0),
    img('bg', 'frame', 690, 510).top(340),
    txt('tipsLabel', '', 'name', 600).font({ size: 24 }).cx().top(378),
    img('', 'hollow', 420, 290).at(36, 424),
    list('listView', 398, 268).cells({ cols: 3 }).at(51, 442),
    box('timeDownLayer', 420, 290,
      img('', plainObject('night-sleep', 'gold', 120)).as('moon').cx().top(24),
      txt('label', '', 'name', 400).font({ size: 24 }).cx().top(156),
      txt('timeLabel', '', 'gold', 300).font({ size: 40, ow: 6 }).cx().top(198)).at(36, 424).hide(),
    img('', 'card_gold', 190, 292).at(466, 424),
    img('', 'rays', 184, 184).at(469, 476),
    txt('finalLabel', '', 'name', 170).font({ size: 30, color: '#c2361c' }).at(476, 440),
    holder('gridPos', 128).at(497, 504),
    txt('', '完成全部轮次', 'name', 170).font({ size: 21 }).at(476, 660),
    txt('awardLabel', '', 'name', 600).font({ size: 23, color: '#c2361c' }).cx().top(728),
    progress('bar', 'barLabel', 600, 'fill_green').cx().top(772),
    closeButton().right(-4).top(-12),
  ).through(),
  { rows: { item } })
