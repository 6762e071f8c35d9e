/*
 * Lays out the automatic purchase dialog: a hint, a scrolling list and the confirm button. Two
 * columns of 275 fill the list's width of 550 exactly, so a wider cell needs a wider list.
 */
import { box, button, checkBox, dialog, holder, img, list, priceTag, txt, view } from '#view'

/**
 * The tick starts hidden; the row's code gives it to the check box as its select icon.
 */
const item = box('', 275, 240,
  img('bg', 'card_white', 267, 232).at(4, 4),
  holder('gridPos', 108).cx().top(20),
  txt('nameLabel', '', 'name', 245).font({ size: 23 }).cx().top(134),
  img('', 'chip', 166, 44).at(20, 174),
  priceTag(160).at(23, 173),
  checkBox('check', 'check_box', 54, 56).at(198, 167),
  img('tick', 'icon_gou', 56, 51).at(200, 163).hide(),
  img('discount', 'burst', 68, 68).at(4, 4))

export default view('autoBuyPanel',
  dialog('自动购买', 640, 1010, { close: 'DTSKDtips01dagban' },
    txt('tipLabel', '', 'body', 560).cx().top(66),
    img('', 'hollow', 566, 766).at(37, 104),
    list('itemList', 550, 750).cells({ cols: 2 }).at(45, 112),
    button('okBtn', 'green', '确定', 260, 'large').cx().top(880)),
  { rows: { item } })
