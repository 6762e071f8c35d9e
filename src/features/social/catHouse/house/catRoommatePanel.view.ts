import { box, button, dialog, housePlayer, img, list, silhouette, txt, view } from '#view'

const item = box('', 581, 135,
  box('hasLayer', 581, 126,
    img('Image14', 'card_white', 581, 126),
    housePlayer('playerLbl'),
    img('leaderMark', 'flag', 84, 32).at(324, 68),
    txt('leaderLbl', '屋主', 'num', 72).font({ size: 19 }).at(326, 70),
    button('btn', 'blue', '', 130).right(18).top(26)),
  box('noLayer', 581, 126,
    img('bg', 'hollow', 581, 126),
    img('paw', silhouette('paw-print', 64, '#a0703f')).at(196, 30),
    txt('label', '虚位以待', 'name').font({ color: '#a0703f' }).at(274, 46),
  ).hide())

export default view('catRoommatePanel',
  dialog('我的室友', 660, 640, {},
    list('list', 581, 540).at(40, 66)),
  { rows: { item } })
