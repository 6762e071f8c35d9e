/*
 * Lays out the dialog with the hero, the current ring and the candidate in a row on top, a grid of
 * rings below and two buttons at the foot.
 */
import { button, choiceCell, cushion, dialog, emptyLayer, holder, img, list, section, txt, view } from '#view'

/**
 * Five cells of 106 with four gaps of 13 take 582 of the list's 584.
 */
export default view('ringEquipPanel',
  dialog('', 680, 980, {},
    img('cushion', cushion(600, 200, '#b8466a', '#5a1436')).at(40, 66),
    holder('heroPos', 104).at(72, 112),
    holder('curCell', 120).at(244, 90),
    img('', 'arrow', 40, 54).at(396, 122).flip(),
    holder('nextCell', 120).at(468, 90),
    txt('', '当前', 'hud', 120).font({ size: 22 }).at(244, 216),
    txt('', '换上', 'gold', 120).font({ size: 22 }).at(468, 216),
    section('listTitle', '长按查看戒指详情', 150).cx().top(280),
    img('ground', 'hollow', 604, 534).at(38, 314),
    list('list', 584, 514).cells({ cols: 5, gap: [13, 10] }).at(49, 326),
    emptyLayer('ring', '没有可以穿戴的戒指').cx().top(354),
    button('getBtn', 'blue', '获取戒指', 220).at(90, 862),
    button('equipBtn', 'green', '穿戴', 240).at(350, 862)),
  { rows: { cellItem: choiceCell(106) } })
