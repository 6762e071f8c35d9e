import { button, choiceCell, dialog, emptyLayer, gemCell, holder, img, list, propertyRow, section, txt, view } from '#view'

/** Also used to choose a soul stone, which shows "elfobtainBtn" and "downLabel". */
export default view('gemEquipPanel',
  dialog('镶嵌宝石', 700, 750, { title: 'title' },
    img('', 'card_white', 646, 170).at(27, 64),
    holder('item', 136).at(48, 78),
    txt('title1', '', 'name', 400, 'left').font({ size: 27 }).at(208, 80),
    list('propList', 424, 96).cells({ cols: 2, gap: [8, 4] }).at(204, 126),
    txt('noEquipLabel', '该槽位尚未镶嵌', 'name', 300).font({ color: '#a0703f' }).at(260, 130).hide(),
    section('title2', '可选宝石').cx().top(248),
    img('ground', 'hollow', 646, 320).at(27, 290),
    list('list', 622, 300).cells({ cols: 5, gap: [23, 13] }).at(39, 302),
    emptyLayer('cut-diamond', '背包中没有这种宝石').cx().top(330),
    button('btn', 'green', '镶嵌', 260, 'large').cx().top(622),
    button('elfobtainBtn', 'blue', '获取', 150).at(40, 632).hide(),
    txt('downLabel', '', 'hud', 600).cx().top(758).hide()),
  { rows: { gemItem: gemCell(), bagItem: choiceCell(106), propItem: propertyRow(208) } })
