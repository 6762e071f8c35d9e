import { box, dialog, holder, img, list, rich, txt, view } from '#view'

const listItem = box('', 564, 125,
  img('bg', 'card_white', 564, 117),
  holder('head', 96).at(14, 12),
  holder('titlePos', 0).at(364, 94),
  txt('nameLabel', '', 'name', 290, 'left').font({ size: 24 }).at(124, 10),
  txt('fightLabel', '', 'body', 290, 'left').font({ color: '#e0761a', bold: true }).at(124, 46),
  txt('serverLabel', '', 'small', 170, 'left').at(124, 80),
  img('badge', 'toumingtuceng', 78, 78).at(455, 6),
  rich('duanLabel', '', 124, 'name', 28).font({ size: 20, align: 'center' }).at(432, 83))

export default view('valorBattleRankPanel',
  dialog('天梯排行', 640, 1010, {},
    txt('tipLabel', '', 'small', 560).cx().top(60),
    list('listView', 564, 744).at(38, 94),
    img('ownBg', 'card_gold', 564, 125).at(38, 846),
    holder('ownPos', 564, 125).at(38, 846)),
  { rows: { listItem } })
