import { box, gainRow, gainScreen, img, list, txt, view } from '#view'

const item2 = box('', 450, 50,
  img('', 'plate_plain', 324, 46),
  img('gongji', 'gongji', 38, 38).at(10, 4),
  txt('label1', '', 'num', 130, 'left').font({ size: 23 }).at(54, 7),
  txt('label2', '', 'num', 110, 'left').font({ size: 24, color: '#b6f55a' }).at(204, 6),
  box('timeLayer', 324, 46,
    txt('timeLbl1', '', 'num', 136).at(8, 8),
    img('', 'arrow', 24, 32).at(150, 7).flip(),
    txt('timeLbl2', '', 'num', 136).font({ color: '#b6f55a' }).at(180, 8),
  ).hide())

export default view('chenghaoResultPanel',
  gainScreen('获得称号', 360, box('img').at(360, 472), list('listView', 450, 350).at(135, 672)),
  { rows: { item: gainRow(), item2 } })
