import { button, dialog, emptyLog, list, logRow, txt, view } from '#view'

const item = logRow(
  txt('nameLabel', '', 'name', 250, 'left').font({ size: 23 }).at(188, 24),
  txt('rankLabel', '', 'name', 250, 'left').font({ size: 22 }).at(188, 68),
  button('statBtn', 'blue', '统计', 108, 'small').right(14).top(35))

export default view('valorLogPanel',
  dialog('天梯战报', 640, 480, {},
    list('listView', 564, 380).cells({ gap: [0, 10] }).at(38, 64),
    emptyLog()),
  { rows: { item } })
