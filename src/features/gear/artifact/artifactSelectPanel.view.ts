import { gateOf } from '#content/tables/home/systems'
import { button, choiceCell, dialog, emptyLayer, img, list, txt, view } from '#view'

export default view('artifactSelectPanel',
  dialog('选择神器', 680, 976, {},
    img('ground', 'hollow', 604, 726).at(38, 64),
    list('list', 584, 702).cells({ cols: 4, gap: [12, 10] }).at(50, 78),
    emptyLayer('winged-scepter', `没有可以穿戴的神器，第${gateOf('eggHousePanel')}关起孵蛋可得`).cx().top(104),
    txt('hintLabel', '发光的是该英雄的专属神器，长按可查看详情', 'small', 600).font({ size: 21 }).cx().top(800),
    button('getBtn', 'blue', '获取', 190).at(76, 854),
    button('selectBtn', 'green', '穿戴', 300, 'large').at(304, 842)),
  { rows: { item: choiceCell(136) } })
