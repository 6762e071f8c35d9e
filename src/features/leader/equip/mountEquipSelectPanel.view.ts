/*
 * Lays out the dialog for choosing a piece: the selected piece and its suit lines at the top, the
 * list of pieces in five columns below, and the button at the bottom. The panel class finds these
 * nodes by name and passes some of them on to the helpers that fit the dialog to its list.
 */
import {
  box, button, cushion, dialog, emptyLayer, img, list, pieceCell, placeHolder, section, series, symbol, txt, view,
} from '#view'

/**
 * The mark starts hidden; the cell's resetView turns it on for a worn piece.
 */
const bagItem = pieceCell(img('wornMark', symbol.tag('已穿', 'green')).at(-2, 0).hide())

/**
 * The name takes the first 70 pixels and the value the other 108, which together fill the row's
 * width of 178.
 */
const propItem = box('', 178, 23,
  txt('propName', '', 'name', 70, 'left').font({ size: 23, color: '#8a5a30' }).top(-4),
  txt('value', '', 'good', 108, 'left').font({ size: 23 }).at(70, -4))

export default view('mountEquipSelectPanel',
  dialog('选择装备', 700, 890, {},
    img('cushion', cushion(210, 272, '#7a5ad8', '#241a58')).at(38, 66),
    img('', 'rays', 190, 190).at(48, 104).set({ alpha: 0.7 }),
    placeHolder('topCell', [77, 136]),
    img('', 'chip', 400, 42).at(262, 68),
    txt('propTitle', '装备属性', 'name', 360, 'left').font({ size: 24, color: '#9a5a22' }).at(280, 72),
    list('propList', 382, 40).cells({ cols: 2, gap: [70, 18] }).at(280, 124),
    txt('noEquipLabel', '尚未选择装备', 'small', 360, 'left').font({ size: 22 }).at(280, 120).hide(),
    img('', 'chip', 400, 42).at(262, 168),
    txt('taozhuangLabel', '', 'name', 360, 'left').font({ size: 24 }).at(280, 172),
    series(0, 3, i => txt(`tzPropLabel${i}`, '', 'body', 380, 'left').font({ bold: true }).at(280, 218 + i * 33)),
    section('heading', '背包装备', 200).cx().top(356),
    img('ground', 'hollow', 646, 346).at(27, 398),
    list('listView', 622, 322).cells({ cols: 5, gap: [23, 10] }).at(39, 412),
    emptyLayer('chest-armor', '背包里没有这个部位的装备').cx().top(438),
    button('wearBtn', 'green', '穿戴', 300, 'large').cx().top(760)),
  { rows: { bagItem, propItem } })
