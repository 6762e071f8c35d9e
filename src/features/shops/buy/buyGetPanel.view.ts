/*
 * Adds the ways to get the item below the common purchase dialog, at the full height of 985.
 * Title, list and arrow share the box getLayer, so the panel can move them together.
 */
import { box, button, buyDialog, img, list, section, txt, view } from '#view'

const itemView = box('', 557, 70,
  img('', 'card_white', 557, 65),
  img('icon', 'toumingtuceng', 56, 56).at(14, 5),
  txt('label', '', 'name', 330, 'left').font({ size: 24 }).at(82, 17),
  button('goBtn', 'yellow', '前往', 124, 'small').right(10).top(7))

export default view('buyGetPanel',
  buyDialog(985,
    box('getLayer', 560, 440,
      section('title', '获取途径').cx().top(4),
      list('list', 557, 376).at(2, 46),
      img('arrow', 'small_arrow', 28, 20).cx().top(422).hide(),
    ).at(40, 516)),
  { rows: { itemView } })
