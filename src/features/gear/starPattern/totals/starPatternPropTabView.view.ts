/*
 * Layout of the totals tab: two titled property lists, one above the other.
 */
import { box, img, list, nightPlate, propertyRow, txt, view } from '#view'

/**
 * Both lists have two columns that fill their width: 2 × 284 + 12 = 580.
 */
export default view('starPatternPropTabView',
  box('', 720, 936,
    img('', nightPlate(580, 64, 12)).as('levelSky').at(70, 196),
    txt('title2', '', 'hud', 500).font({ size: 25 }).cx().top(212),
    list('propLayer1', 580, 150).cells({ cols: 2, gap: [12, 8] }).at(70, 274),
    img('', nightPlate(580, 64, 5)).as('patternSky').at(70, 434),
    txt('title3', '', 'hud', 500).font({ size: 25 }).cx().top(450),
    img('', 'card_white', 596, 376).at(62, 506),
    list('propLayer2', 580, 350).cells({ cols: 2, gap: [12, 8] }).at(70, 518),
  ).through(),
  { rows: { propItem: propertyRow(284) } })
