import { box, button, dialog, img, items, list, rich, rowCover, rowsOf, strip, txt, view } from '#view'

const item = box('', 571, 130,
  img('bg', 'card_white', 571, 124),
  txt('titleLabel', '', 'name', 200, 'left').font({ size: 25 }).at(24, 26).sample('累计通过75关'),
  rich('progressLabel', '', 200).at(14, 66).sample('（72/75）'),
  strip('awardList', 200, 80, items([{ icon: 'key', quality: 4 }], { gap: [12, 0], zoom: 0.54 })).at(210, 22),
  button('btn', 'green', '领取', 140).right(16).top(26),
  rowCover(571, 122))

export default view('shiKongMiJingFloorAwardPanel',
  dialog('层数奖励', 651, 920, {},
    txt('', '击败每层的首领，奖励自动发放', 'body', 560).font({ color: '#9a5a22' }).cx().top(60),
    list('itemList', 571, 780, rowsOf('shiKongMiJingFloorAwardPanel', 'item', [{}, {}, {}], { gap: [0, 0] })).at(40, 100)),
  { rows: { item } })
