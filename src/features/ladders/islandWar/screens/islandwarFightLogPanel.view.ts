import { button, dialog, emptyLog, img, list, logRow, txt, view } from '#view'

const itemView = logRow(
  txt('nameLabel', '', 'name', 246, 'left').font({ size: 24 }).at(188, 24),
  txt('label1', '', 'body', 96, 'left').at(188, 68),
  img('icon', 'toumingtuceng', 34, 34).at(286, 65),
  txt('scoreLabel', '', 'name', 100, 'left').font({ size: 24 }).at(324, 66),
  button('shujutubiao', 'blue', '统计', 108, 'small').right(14).top(35))

export default view('islandwarFightLogPanel',
  dialog('争霸战报', 640, 480, { bg: 'panelBg', close: 'DTSKDtips01dagban' },
    list('content', 564, 378).cells({ gap: [0, 5] }).at(38, 64),
    emptyLog()),
  { rows: { itemView } })
