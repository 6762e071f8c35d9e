import { box, button, dialog, holder, img, list, nightPlate, symbol, txt, view } from '#view'

const item = box('', 167, 193,
  holder('gridPos', 146).at(10, 6),
  txt('nameLabel', '', 'num', 167).font({ size: 24 }).top(156),
  img('newMark', symbol.tag('新', 'red')).at(2, 0))

export default view('customTenRewardPanel',
  dialog('十连结果', 680, 1080, {},
    img('sky', nightPlate(612, 868)).at(34, 66),
    list('itemList', 609, 836).cells({ cols: 3, gap: [36, 20] }).at(53, 84),
    button('backBtn', 'blue', '再看看', 250, 'large').at(66, 948),
    button('keepBtn', 'green', '就选这组', 250, 'large').at(364, 948)),
  { rows: { item } })
