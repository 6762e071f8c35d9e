import { box, button, dialog, img, list, propertyStone, ringPropertyCard, txt, view } from '#view'

const propertyItem = box('', 264, 60,
  img('bg', 'card_white', 264, 60),
  propertyStone(32).at(16, 13),
  txt('nameLabel', '', 'name', 150, 'left').font({ size: 24 }).at(58, 13),
  img('frame', 'jindutiaoxuanzhong', 264, 60).hide(),
  img('tick', 'icon_gou', 40, 36).right(12).top(10).hide())

export default view('ringCustomRefinePanel',
  dialog('', 640, 660, {},
    txt('titleLabel2', '', 'small', 560).font({ size: 19, color: '#b08a5e' }).at(40, 70),
    ringPropertyCard('chosen', 560, 'card_gold').at(40, 108),
    img('', 'hollow', 560, 329).at(40, 190),
    list('list', 536, 269).cells({ cols: 2, gap: [8, 8] }).at(52, 220),
    img('upArrow', 'small_arrow', 28, 20).cx().top(196),
    img('downArrow', 'small_arrow', 28, 20).cx().top(494),
    button('okBtn', 'green', '确定', 240).cx().top(544)),
  { rows: { propertyItem } })
