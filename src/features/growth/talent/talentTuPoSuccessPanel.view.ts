/*
 * Lays out the result screen of a break-through. propLayer starts hidden and empty; the panel
 * fills it with upProItem rows, whose layout is passed on under rows.
 */
import { box, changeArrow, changeRow, holder, img, resultScreen, rich, stepLayers, txt, view } from '#view'

/**
 * Both arrows are part of the row, and the panel shows one of them.
 */
const upProItem = box('', 560, 50,
  changeRow('shengming'),
  changeArrow('arrowIcon1'),
  img('arrowIcon2', 'small_arrow', 28, 20).at(358, 15))

export default view('talentTuPoSuccessPanel',
  resultScreen('突破成功', 640,
    holder('role', 326, 340).at(197, 311),
    box('middleLayer', 720, 190,
      box('', 144, 132, stepLayers()).left(288),
      txt('talentLabel', '', 'gold', 400).at(160, 146),
    ).top(740).through(),
    box('propLayer', 560, 50).at(80, 940).hide(),
    img('', 'card_paper', 560, 104).at(80, 1014),
    rich('tipLabel', '', 520, 'name', 36).font({ size: 23, align: 'center' }).size(520, 72).at(100, 1028)),
  { rows: { upProItem } })
