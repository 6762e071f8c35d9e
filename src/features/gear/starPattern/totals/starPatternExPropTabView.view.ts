/*
 * Layout of the tier tab: a strip with the total level above a list of tier rows.
 */
import { box, holder, img, list, medal, nightPlate, patternProperty, txt, view } from '#view'

/**
 * `props` is 108 high, which holds three property lines of 36. That line height also stands in
 * `propItem` and as `LINE_STEP` in the panel.
 */
const item = box('', 580, 136,
  img('ground', 'hollow', 580, 136),
  img('bg', 'card_gold', 580, 136),
  img('', medal('polar-star', 'gold', 'night', 80)).as('tier').at(90, 12),
  txt('level', '', 'name', 140).at(60, 92),
  box('jianTouLayer', 60, 80,
    img('arrow', 'arrow', 36, 48).cx().flip(),
    txt('label', '当前', 'good', 60).font({ size: 20 }).top(50),
  ).at(14, 28),
  holder('props', 320, 108).at(230, 13))

/**
 * Four rows fit in the list: 4 × 136 + 3 × 8 = 568 of 584.
 */
export default view('starPatternExPropTabView',
  box('', 720, 936,
    box('totalLayer', 580, 90,
      img('', nightPlate(580, 90, 12)).as('sky'),
      txt('dqxwbkdj', '', 'heading', 240, 'right').font({ size: 27 }).at(80, 26),
      txt('level', '', 'gold', 200, 'left').font({ size: 34 }).at(336, 21),
    ).at(70, 192),
    list('itemList', 580, 584).cells({ gap: [0, 8] }).at(70, 292),
  ).through(),
  { rows: { item, propItem: patternProperty(320, 36) } })
