import { box, img, list, loneCat, rich, txt, view } from '#view'

const item = box('', 581, 83,
  img('dateBg', 'chip', 573, 36).left(4),
  txt('dateLbl', '', 'name', 300, 'left').font({ size: 22 }).at(20, 3).sample('12月26日'),
  rich('descLabel', '', 560, 'body', 33).at(16, 42))

export default view('catHouseLogPanel',
  box('', 720, 940,
    box('haveLayer', 581, 680, list('list', 581, 680)).at(70, 196).hide(),
    loneCat('noHaveLayer', '猫屋里还没有新鲜事').cx().top(360),
  ).through(),
  { rows: { item } })
