import { box, button, dialog, holder, img, rich, section, series, symbol, txt, view } from '#view'

const girdItemView = box('', 112, 150,
  holder('cellPos', 105).at(3, 8),
  img('camp', 'icon_tanke', 36, 36).at(76, 80),
  img('hexinwenzi', symbol.tag('核心', 'red')).at(0, 0),
  txt('nameLabel', '', 'name', 112).font({ size: 20 }).top(118))

export default view('advancePrisonRecordPanel',
  dialog('通关攻略', 660, 590, { bg: 'panelBg' },
    section('label3', '通关推荐阵容', 170).cx().top(70),
    img('', 'hollow', 584, 176).cx().top(116),
    series(0, 4, i => holder(`cell${i}`, 112, 150).at(46 + i * 114, 130)),
    img('', 'card_white', 584, 96).cx().top(306),
    rich('desLabel', '', 540).font({ size: 23, align: 'center' }).cx().top(336),
    txt('fightHeading', '建议', 'name', 60, 'left').at(216, 414),
    txt('fightLabel', '', 'name', 300, 'left').at(270, 414),
    button('goBtn', 'green', '前往布阵', 260, 'large').cx().top(462)),
  { rows: { girdItemView } })
