import { button, dialog, emptyLog, list, logRow, rich, txt, view } from '#view'

const item = logRow(
  txt('serverLabel', '', 'small', 240, 'left').at(188, 12),
  rich('contentLabel', '', 250, 'body', 28).font({ size: 20 }).at(188, 44),
  txt('timeLabel', '', 'small', 112).at(442, 12),
  button('goBtn', 'yellow', '前往', 112, 'small').at(442, 52))

export default view('farmLogPanel',
  dialog('防守战报', 640, 780, {},
    list('listview', 564, 680).cells({ gap: [0, 6] }).at(38, 64),
    emptyLog()),
  { rows: { item } })
