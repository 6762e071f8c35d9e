import { box, button, dialog, holder, img, infoButton, list, money, txt, view } from '#view'

const itemView = box('', 564, 125,
  img('bg', 'card_white', 564, 125),
  holder('head', 96).at(14, 13),
  txt('nameLabel', '', 'name', 270, 'left').font({ size: 24 }).at(124, 12),
  txt('fighLabel', '', 'name', 270, 'left').font({ size: 21, color: '#c2560e' }).at(124, 47),
  txt('winLabel', '获胜积分', 'small').at(124, 81),
  img('icon', 'toumingtuceng', 32, 32).at(208, 77),
  txt('scoreLabel', '', 'good', 100, 'left').at(244, 78),
  button('btn', 'green', '挑战', 146).right(14).top(26))

export default view('islandwarFightPanel',
  dialog('选择对手', 640, 900, { bg: 'panelBg', close: 'DTSKDtips01dagban' },
    infoButton('tipBtn').at(37, 63),
    txt('freeTimesLabel', '', 'name', 260, 'left').font({ size: 24 }).at(96, 72),
    money('shuzi').right(40).top(67),
    list('content', 564, 644).cells({ gap: [0, 4] }).at(38, 126),
    button('btn', 'blue', '免费刷新', 220).cx().top(786)),
  { rows: { itemView } })
