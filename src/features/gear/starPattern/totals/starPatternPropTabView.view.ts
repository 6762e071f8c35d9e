import { box, img, list, propertyRow, txt, view } from '#view'

export default view('starPatternPropTabView',
  box('', 720, 936,
    img('', 'ribbon', 480, 70).cx().top(194),
    txt('title2', '', 'hud', 330).font({ size: 23 }).cx().top(207),
    list('propLayer1', 580, 150).cells({ cols: 2, gap: [12, 8] }).at(70, 274),
    img('', 'ribbon_green', 480, 70).cx().top(436),
    txt('title3', '', 'hud', 330).font({ size: 23 }).cx().top(449),
    list('propLayer2', 580, 360).cells({ cols: 2, gap: [12, 8] }).at(70, 516),
  ).through(),
  { rows: { propItem: propertyRow(284) } })
