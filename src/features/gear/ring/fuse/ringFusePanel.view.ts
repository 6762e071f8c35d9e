import { inWords } from '#content/tables/numerals'
import {
  blur, box, btn, button, choiceCell, circle, cushion, dialog, emptyLayer, holder, img, infoButton, list, path, picture,
  propertyStone, radial, series, stroke, txt, view,
} from '#view'
import { FUSED } from '../ringInfo'

const RULE = `${inWords(FUSED)}枚相同的戒指，可合成一枚更高品质的戒指`

/** Middles of the five cells in the forge's picture, the main ring at the top. */
const CELLS = [[300, 72], [116, 150], [160, 316], [440, 316], [484, 150]]
const HEART = [300, 232]

const forge = picture(600, 400, () =>
  circle(300, 222, 190, radial('#ffd65c/.7 #ff7a1e/.35@0.5 #ff7a1e/0')) +
  circle(300, 222, 160, 'none', { ...stroke('#ffd65c', 3), opacity: 0.7 }) +
  circle(300, 222, 146, 'none', { ...stroke('#ffd65c', 5), 'stroke-dasharray': '2 16', opacity: 0.7 }) +
  CELLS.map(cell =>
    path(`M${cell}L${HEART}`, 'none', { ...stroke('#ff9a2a', 14), filter: blur(4) }) +
    path(`M${cell}L${HEART}`, 'none', stroke('#fff3a0', 4))).join(''))

const skillItem = btn('', 112, 104,
  img('bg', 'card_white', 112, 104),
  propertyStone(58).cx().top(8),
  img('plus', 'jiahao', 56, 58).cx().top(8),
  txt('nameLabel', '', 'name', 104).font({ size: 20 }).cx().top(68))

export default view('ringFusePanel',
  dialog('', 680, 1090, {},
    img('cushion', cushion(600, 400, '#7a3420', '#2a1018')).at(40, 64),
    img('forge', forge).at(40, 64),
    infoButton('ruleBtn').at(58, 82),
    series(1, 5, i => holder(`cell${i}`, 95).at(CELLS[i - 1][0] - 7, CELLS[i - 1][1] + 16)),
    holder('previewCell', 124).at(278, 230),
    txt('previewLabel', '合成预览', 'gold', 140).font({ size: 22 }).at(270, 358),
    txt('plainLabel', RULE, 'name', 600).font({ size: 24, color: '#9a5a22' }).at(40, 510),
    img('ground', 'hollow', 616, 372).at(32, 592),
    list('list', 596, 352).cells({ cols: 5, gap: [8, 8] }).at(49, 604),
    emptyLayer('ring', '没有相同的闲置戒指').cx().top(632),
    holder('keepLayer', 600, 104).at(40, 476),
    button('oneKeyBtn', 'blue', '一键合成', 180).at(44, 978),
    button('quickBtn', 'blue', '快速选择', 180).at(236, 978),
    button('fuseBtn', 'green', '合成', 208).at(428, 978),
    box('flyLayer', 1, 1).through()),
  { rows: { bagItem: choiceCell(110), skillItem } })
