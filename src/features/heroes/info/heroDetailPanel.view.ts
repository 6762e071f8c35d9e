import { box, dialog, holder, img, list, section, txt, view } from '#view'

/** The stripe of a left cell also runs below the cell to its right. */
const zuItem = box('', 300, 62,
  img('{name}', 'chip', 600, 54).top(4),
  txt('nameLabel', '', 'body', 150, 'left').font({ color: '#8a5a30', bold: true }).at(22, 16),
  txt('valueLabel', '', 'name', 120, 'right').font({ size: 23 }).right(22).top(15))

export default view('heroDetailPanel',
  box('', 720, 1030,
    box('popup', 720, 1030,
      dialog('英雄属性', 680, 964, {},
        img('', 'card_gold', 600, 140).at(40, 62),
        holder('cellPos', 112).at(58, 74),
        txt('nameLabel', '', 'heading', 400, 'left').at(192, 80),
        img('', 'xingshu', 40, 40).at(190, 134),
        txt('starLabel', '', 'name', 110, 'left').at(236, 137),
        img('', 'jieshu', 40, 40).at(360, 134),
        txt('stageLabel', '', 'name', 110, 'left').at(406, 137),
        section('baseTitle', '基础属性').cx().top(216),
        list('list1', 600, 124).cells({ cols: 2 }).at(40, 250),
        section('moreTitle', '特殊属性').cx().top(388),
        list('list2', 600, 496).cells({ cols: 2 }).at(40, 424)),
    ).through(),
  ).through(),
  { rows: { zuItem } })
