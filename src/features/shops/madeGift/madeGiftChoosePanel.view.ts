/*
 * Lays out the choice panel, with the current choice on top, the offered awards in the middle and
 * the description below.
 */
import { box, button, dialog, holder, img, list, rich, section, txt, view } from '#view'

/**
 * Three cells of 188 fill the list width of 564, and two rows of 146 its height of 292, so these
 * sizes change together.
 */
const item = box('', 188, 146,
  img('selectBg', 'card_gold', 150, 142).cx().top(2),
  holder('gridPos', 117).cx().top(13))

export default view('madeGiftChoosePanel',
  dialog('选择奖励', 660, 860, {},
    img('', 'glow', 220, 190).cx().top(36),
    holder('gridPos1', 117).cx().top(72),
    section('stepLabel', '自选奖励 1/2', 150).cx().top(200),
    img('', 'hollow', 584, 308).cx().top(242),
    list('itemList', 564, 292).cells({ cols: 3 }).cx().top(250),
    img('', 'card_white', 584, 160).cx().top(562),
    holder('gridPos2', 117).at(58, 582),
    txt('nameLabel', '', 'name', 400, 'left').at(192, 576),
    rich('descLabel', '', 410, 'body', 28).font({ size: 21 }).at(192, 616),
    button('btn2', 'blue', '', 220).at(84, 740),
    button('btn1', 'green', '', 220).at(356, 740)),
  { rows: { item } })
