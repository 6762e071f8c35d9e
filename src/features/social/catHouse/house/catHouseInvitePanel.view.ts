import { box, button, cornerCat, housePlayer, img, list, quietCorner, view } from '#view'

const item = box('', 573, 130,
  img('bg', 'card_white', 573, 124),
  housePlayer('playerNameLbl'),
  button('jujue', 'blue', '拒绝', 104, 'small').right(128).top(58),
  button('tongyi', 'green', '同意', 104, 'small').right(16).top(58))

export default view('catHouseInvitePanel',
  box('', 720, 940,
    box('haveLayer', 573, 680,
      cornerCat(),
      list('list', 573, 680),
    ).at(74, 196),
    quietCorner('还没有收到邀请').at(70, 196),
  ).through(),
  { rows: { item } })
