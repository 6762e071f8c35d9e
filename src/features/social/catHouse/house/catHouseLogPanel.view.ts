import { box, cornerCat, img, list, quietCorner, rich, txt, view } from '#view'

const item = box('', 581, 83,
  img('bg', 'card_white', 573, 76).left(4),
  img('dateBg', 'chip', 557, 30).at(12, 5),
  txt('dateLbl', '', 'name', 300, 'left').font({ size: 20 }).at(26, 6).sample('12月26日'),
  rich('descLabel', '', 544, 'body', 33).at(26, 36))

export default view('catHouseLogPanel',
  box('', 720, 940,
    box('haveLayer', 581, 680, cornerCat().top(396), list('list', 581, 680)).at(70, 196).hide(),
    quietCorner('猫屋里还没有新鲜事').at(70, 196),
  ).through(),
  { rows: { item } })
