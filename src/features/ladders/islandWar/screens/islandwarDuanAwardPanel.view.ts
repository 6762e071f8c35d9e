import { box, button, dialog, holder, img, list, rich, rowCover, txt, view } from '#view'

const itemView = box('', 564, 134,
  img('bg', 'card_white', 564, 134),
  img('icon', 'toumingtuceng', 104, 104).at(10, 13),
  rich('iconLabel', '', 130, 'name', 32).font({ size: 25, out: '#3a2e29', ow: 3 }).at(118, 30),
  txt('numLabel', '', 'body', 130, 'left').font({ size: 20 }).at(118, 72),
  holder('glowPos', 0).at(258, 24),
  holder('cellPos', 188, 88).at(256, 22),
  txt('stateLabel', '', 'name', 104).font({ size: 22 }).right(10).top(51),
  rowCover(564, 132))

export default view('islandwarDuanAwardPanel',
  dialog('段位奖励', 640, 950, { bg: 'panelBg', close: 'DTSKDtips01dagban' },
    txt('tipsLabel', '每轮争霸首次达到段位，即可领取奖励', 'body', 560).cx().top(66),
    list('content', 564, 716).cells({ gap: [0, 5] }).at(38, 106),
    button('btn', 'green', '一键领取', 240).cx().top(838)),
  { rows: { itemView } })
