import { box, button, dialog, emptyLog, headPlace, img, list, outcomeMark, rich, rowsOf, txt, view } from '#view'

const item = box('', 566, 127,
  img('bg', 'card_white', 566, 127),
  img('shengliwenzi', outcomeMark(true), 64, 64).at(8, 30),
  img('shibaiwenzi', outcomeMark(false), 64, 64).at(8, 30),
  headPlace('headCell', 88).at(76, 18),
  txt('serverLabel', '', 'small', 240, 'left').at(176, 12).sample('初阳原野'),
  rich('contentLabel', '', 262, 'body', 28).font({ size: 20 }).at(176, 44).sample('爱睡觉的行者前来抢夺，被你击退了'),
  txt('timeLabel', '', 'small', 112).at(442, 12).sample('2小时前'),
  button('goBtn', 'green', '前往', 112, 'small').at(442, 52))

export default view('farmLogPanel',
  dialog('防守战报', 640, 780, { ribbon: 'ribbon_green' },
    list('listview', 566, 680, rowsOf('farmLogPanel', 'item', [{}, {}, {}], { gap: [0, 6] })).at(37, 64),
    emptyLog()),
  { rows: { item } })
