import { button, dialog, emptyLog, list, logRow, rich, rowsOf, txt, view } from '#view'

const item = logRow(
  txt('serverLabel', '', 'small', 240, 'left').at(188, 12).sample('初阳原野'),
  rich('contentLabel', '', 250, 'body', 28).font({ size: 20 }).at(188, 44).sample('爱睡觉的行者前来抢夺，被你击退了'),
  txt('timeLabel', '', 'small', 112).at(442, 12).sample('2小时前'),
  button('goBtn', 'yellow', '前往', 112, 'small').at(442, 52))

export default view('farmLogPanel',
  dialog('防守战报', 640, 780, {},
    list('listview', 564, 680, rowsOf('farmLogPanel', 'item', [{}, {}, {}], { gap: [0, 6] })).at(38, 64),
    emptyLog()),
  { rows: { item } })
