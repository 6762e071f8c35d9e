import { box, button, dialog, img, plainObject, rich, symbol, txt, view } from '#view'

export default view('upHookTimePanel',
  box('', 720, 1280,
    dialog('提升上限', 600, 550, {},
      txt('label1', '', 'name', 500).cx().top(66),
      img('', 'hollow', 520, 236).cx().top(112),
      img('', 'glow', 250, 236).at(46, 112),
      img('', plainObject('hourglass', 'gold', 180)).as('hourglass').at(80, 140),
      rich('label4', '', 520, 'name', 32).font({ size: 24, align: 'center' }).cx().top(366),
      button('btn', 'yellow', '6元', 264, 'large').cx().top(418),
      button('btn1', 'blue', '取消', 120).at(40, 428).hide(),
    ).top(320),
    txt('label2', '', 'name', 240).font({ size: 36 }).at(356, 508),
    img('jiantou', symbol.arrowDown(), 57, 42).at(448, 574),
    txt('label3', '', 'good', 240).font({ size: 42 }).at(356, 630),
  ).through())
