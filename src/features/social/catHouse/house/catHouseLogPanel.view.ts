import { box, cornerCat, img, list, quietCorner, rich, txt, view } from '#view'

const item = box('', 581, 83,
  img('bg', 'card_white', 573, 76).left(4),
  img('dateBg', 'chip', 565, 28).at(8, 4),
  txt('dateLbl', '', 'name', 300, 'left').font({ size: 19 }).at(16, 5),
  rich('descLabel', '', 560, 'body', 33).at(16, 32))

export default view('catHouseLogPanel',
  box('', 720, 940,
    box('haveLayer', 581, 680, cornerCat(), list('list', 581, 680)).at(70, 196).hide(),
    quietCorner('猫屋里还没有新鲜事').at(70, 196),
  ).through(),
  { rows: { item } })
