import { box, button, checkBox, dialog, img, itemPlace, list, priceTag, rowsOf, txt, view } from '#view'

const item = box('', 275, 240,
  img('bg', 'card_white', 267, 232).at(4, 4),
  itemPlace('gridPos', 108, { icon: 'crystal', quality: 3 }).cx().top(20),
  txt('nameLabel', '', 'name', 245).font({ size: 23 }).cx().top(134),
  img('', 'chip', 166, 44).at(20, 174),
  priceTag(160).at(23, 173),
  checkBox('check', 'check_box', 54, 56).at(198, 167),
  img('tick', 'icon_gou', 56, 51).at(200, 163).hide(),
  img('discount', 'burst', 68, 68).at(4, 4))

export default view('autoBuyPanel',
  dialog('自动购买', 640, 1010, { close: 'DTSKDtips01dagban' },
    txt('tipLabel', '', 'body', 560).cx().top(66).sample('勾选的商品上架后自动买满限购'),
    img('', 'hollow', 566, 766).at(37, 104),
    list('itemList', 550, 750, rowsOf('autoBuyPanel', 'item', [{ nameLabel: '进阶石' }, {}, {}], { cols: 2, gap: [0, 0] }))
      .at(45, 112),
    button('okBtn', 'green', '确定', 260, 'large').cx().top(880)),
  { rows: { item } })
