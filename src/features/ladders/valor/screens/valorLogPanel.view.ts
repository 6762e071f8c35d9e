import { box, button, dialog, emptyLog, headPlace, img, list, outcomeMark, rowsOf, txt, view } from '#view'

const item = box('', 564, 135,
  img('bg', 'card_white', 564, 130),
  img('winMark', outcomeMark(true)).at(10, 28),
  img('lossMark', outcomeMark(false)).at(10, 28),
  headPlace('head', 92).at(86, 18),
  txt('nameLabel', '', 'name', 250, 'left').font({ size: 23 }).at(188, 28).sample('对手：爱睡觉的行者'),
  txt('rankLabel', '', 'name', 250, 'left').font({ size: 22 }).at(188, 70).sample('我的排名：7（+3）'),
  button('statBtn', 'blue', '统计', 108, 'small').right(14).top(38))

export default view('valorLogPanel',
  dialog('天梯战报', 640, 480, {},
    list('listView', 564, 380, rowsOf('valorLogPanel', 'item', [{}, {}, {}])).at(38, 64),
    emptyLog()),
  { rows: { item } })
