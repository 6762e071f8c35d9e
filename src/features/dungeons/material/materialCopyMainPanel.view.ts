/*
 * Lays out the material copy's main panel and its two row templates, with pictures painted in
 * code. The panel's classes find nodes by the names given here, such as `topLayer/type1` or
 * `card/goBtn`, so a rename must be made on both sides. Nodes with an empty name are plain
 * decoration, and texts left empty are filled in at run time.
 */
import { lostRuins, materialGate } from '#content/paint/dungeons'
import {
  box, button, chest, copperHeap, gemHeap, holder, img, list, object, pageFoot, pageHead, path, picture, pictureButton,
  plainObject, rect, series, strip, stroke, titleInfo, titlePlate, txt, view,
} from '#view'

/**
 * In the order of the copy types: `icon1` takes the first picture.
 */
const GATES = [
  materialGate('#ff8a3a', () => object('anvil', 'steel', 38, 106, 140) + object('thor-hammer', 'gold', 84, 52, 76)),
  materialGate('#4fd8ff', () => object('crystal-cluster', 'violet', 40, 62, 136) + gemHeap(108, 236, 2, 52)),
  materialGate('#ffd65c', () => chest(30, 62, 156, { open: true }) + copperHeap(108, 240, 2, 46)),
]
const halo = picture(232, 350, () => rect(6, 6, 220, 338, 26, '#fff3a8', { ...stroke('#fff3a8', 6), 'fill-opacity': 0.3 }))
/**
 * Follows the gate's outline: an arch of radius 104 from x 4 to 212, topping out at y 6, on a base
 * of the full width from y 236 down.
 */
const cover = picture(216, 328, () =>
  path('M4 236 V110 A104 104 0 0 1 212 110 V236 H216 V328 H0 V236Z', '#000', { opacity: 0.4 }))

/**
 * Later nodes lie on top, so the halo comes first and the shade and lock come after the texts. The
 * three icons share one place, as do `bg1` and `bg2`; the tab shows one of each set.
 */
const copyTypeItem = box('', 232, 350,
  box('card', 232, 350,
    img('selectBg', halo),
    series(1, 3, i => img(`icon${i}`, GATES[i - 1]).at(8, 10)),
    img('bg1', 'card_gold', 216, 92).at(8, 246),
    img('bg2', 'card_paper', 216, 92).at(8, 246),
    txt('titleLabel', '', 'name', 200).font({ size: 28 }).cx().top(254),
    txt('timeLabel', '', 'good', 208).font({ size: 21 }).cx().top(294),
    img('cover', cover).at(8, 10),
    img('lock', 'YXJNzhezhaoWJS').cx().top(116),
    img('selectImg', 'small_arrow', 42, 30).cx().top(334)))

/**
 * `touchArea` covers nearly the whole row and comes first, so that the button lies above it.
 */
const floorItem = box('', 692, 118,
  box('card', 692, 118,
    img('touchArea', 'card_white', 690, 110).at(1, 4),
    img('', 'cells_beibaodibg04', 96, 96).at(14, 10),
    img('roleIcon', 'roleIcon/1011', 82, 80).at(21, 17),
    txt('', '难度', 'body', 80).font({ size: 22, bold: true }).at(116, 18),
    txt('gateLabel', '', 'gold', 80).font({ size: 38 }).at(116, 46),
    strip('awardList', 300, 90).cells({ gap: [7, 0], zoom: 0.6 }).at(210, 14),
    button('goBtn', 'green', '挑战', 156).right(18).top(24)))

/**
 * The holders stand at x 6, 244 and 482; each is 232 wide, which leaves gaps of 6 and the same
 * margin at the right edge. The list spans y 510 to 1162, which agrees with its pins of 510 and
 * 118 at a height of 1280, and ends just above the bottom layer at 1166.
 */
export default view('materialCopyMainPanel',
  box('', 720, 1280,
    img('panelBg', 'resources/ui/materialCopyMainPanel/materialCopyMainPanel-ruins.jpg', 720, 1600),
    img('', 'shade', 720, 666).top(500).pin({ top: 500, bottom: 114 }),
    list('floorList', 692, 652).at(14, 510).pin({ top: 510, bottom: 118 }),
    box('topLayer', 720, 500,
      pageHead(),
      titlePlate('titleLabel', '失落秘境'),
      titleInfo('tipsBtn', '失落秘境'),
      img('', 'plate', 160, 44).at(536, 22),
      img('', plainObject('ticket', 'sky', 56)).as('ticket').at(520, 16),
      txt('countLabel', '', 'num', 110).font({ size: 24 }).at(578, 28),
      series(1, 3, i => holder(`type${i}`, 232, 350).at(6 + (i - 1) * 238, 126)),
    ).through(),
    box('bottomLayer', 720, 114,
      pageFoot(),
      pictureButton('backBtn', 'back', 84, 80).at(20, 26),
      txt('', '挑战或扫荡消耗1张挑战券，每日0点补满', 'hud', 560, 'right').font({ size: 22 }).at(136, 52),
    ).top(1166).follow('bottom'),
  ),
  { rows: { copyTypeItem, floorItem }, loose: { 'ruins.jpg': lostRuins() } })
