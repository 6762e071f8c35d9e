/*
 * Lays out the window of floor awards: a dialog with one line of explanation and a scrolling list,
 * whose rows are built from the `item` template.
 */
import { box, button, dialog, img, list, rich, rowCover, strip, txt, view } from '#view'

/**
 * The row is 130 high and its card 124, which leaves a gap of 6 between cards.
 */
const item = box('', 571, 130,
  img('bg', 'card_white', 571, 124),
  txt('titleLabel', '', 'name', 200, 'left').font({ size: 25 }).at(24, 26),
  rich('progressLabel', '', 200).at(14, 66),
  strip('awardList', 200, 80).cells({ gap: [12, 0], zoom: 0.54 }).at(210, 22),
  button('btn', 'green', '领取', 140).right(16).top(26),
  rowCover(571, 122))

export default view('shiKongMiJingFloorAwardPanel',
  dialog('层数奖励', 651, 920, {},
    txt('', '击败每层的首领，奖励自动发放', 'body', 560).font({ color: '#9a5a22' }).cx().top(60),
    list('itemList', 571, 780).at(40, 100)),
  { rows: { item } })
