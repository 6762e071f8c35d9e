import { nestedEgg } from '#content/paint/draws'
import { box, holder, img, list, rich, titleBand, txt, view } from '#view'

const item = box('', 544, 190,
  img('bg', 'card_white', 544, 190),
  img('band', titleBand('copper'), 300, 44).at(2, 1),
  txt('titleLabel', '', 'heading', 260, 'left').font({ size: 24 }).at(20, 6),
  img('nest', nestedEgg('gold', 'ruby'), 176, 209).at(344, 54).hide(),
  holder('cellLayer', 510, 120).at(20, 56),
  rich('descLabel', '', 500, 'name', 38).font({ size: 23 }).at(24, 54))

export default view('eggHouseGailvTab',
  box('', 720, 966,
    img('', 'hollow', 564, 726).at(78, 182),
    list('oddsList', 544, 706).at(88, 192),
  ).through(),
  { rows: { item } })
