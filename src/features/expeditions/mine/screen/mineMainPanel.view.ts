/*
 * Lays out the mine's main panel at 720 by 1280, from the lawn with its cells and carts to the
 * tool bar, the range layers and the dragged icons. The drawings are made once as constants, and
 * nodes that share one also share the picture name given with `as`. Ranges, carts and cells are
 * all measured in the same cell size, so a range layer can be moved over the cells in whole steps.
 * The range layers, the drag layer and the banner start hidden.
 */
import {
  boulder, chestBed, flowerBed, gardenScene, lawn, mower, mowerPicture, shrub, thornBush,
} from '#content/paint/garden'
import {
  bar, box, btn, bubble, captionedMedal, chest, circle, group, holder, INK, img, infoButton, linear, money, path, picture,
  pictureButton, plainObject, radial, rect, row, series, stroke, titleRibbon, txt, view, word,
} from '#view'

/**
 * Size of one cell. The field of 6 by 6 cells is therefore 600 by 810, the size written out for
 * `content` and `cells` below.
 */
const [W, H] = [100, 135]
/**
 * The 7 unit margins keep the rounded corners in shape when one picture is stretched over a single
 * cell or a chest of four.
 */
const dark = picture(20, 20, () => rect(0, 0, 20, 20, 0, '#120a2a', { opacity: 0.56 }), { slice: [7, 7, 7, 7] })
const reach = (fill: string) =>
  picture(W, H, () => rect(3, 3, W - 6, H - 6, 12, fill, { ...stroke('#fff', 3), 'fill-opacity': 0.5 }))
/**
 * Squares start green. The red twin is registered under `pictures` at the end, because no node
 * uses it at first.
 */
const usable = reach('#5cff5c')
const sickle = plainObject('sickle', 'steel', 92)
const potion = plainObject('potion-ball', 'leaf', 92)
const smallCart = mowerPicture(88)
/**
 * As high as a cell, so that carts placed H apart stand one to a row.
 */
const cart = picture(86, H, () => group('translate(43 73)', mower()))
const frame = (w: number, h: number) => picture(w, h, () => rect(5, 5, w - 10, h - 10, 22, 'none', stroke('#fff06a', 8)))
/**
 * The white outline is 14 wide and the red one over it 8, which leaves a white edge of 3 on both
 * sides.
 */
const forbidden = picture(64, 64, () =>
  [stroke('#fff', 14), stroke('#e0301c', 8)]
    .map(line => circle(32, 32, 23, 'none', line) + path('M16 16 L48 48', 'none', line))
    .join(''))
const disc = picture(84, 84, () => circle(42, 42, 39, radial('#fffbe0 #ffe9a8@0.7 #f0c060'), stroke(INK, 3)))
const gleam = picture(84, 84, () => circle(42, 42, 34, 'none', stroke(linear('#fff #fff/0'), 3)))

/**
 * Places a range square by cell: [3, 1] lands at 300, 135. The squares share one picture name,
 * whatever their own names are.
 */
const square = <const Name extends string>(name: Name, [column, line]: readonly [number, number]) =>
  img(name, usable).as('board_HYWBDKzhezhao01').at(column * W, line * H)
/**
 * The 13 cells at most two steps from the middle cell [2, 2], counted along columns and lines. The
 * count must match the series 0 to 12 that reads it.
 */
const BLAST = [[2, 0], [1, 1], [2, 1], [3, 1], [0, 2], [1, 2], [2, 2], [3, 2], [4, 2], [1, 3], [2, 3], [3, 3], [2, 4]] as const
/**
 * The whole middle line of six cells, and the last two columns of the lines above and below it: 10
 * cells, for the series 0 to 9.
 */
const LANE = [[0, 1], [1, 1], [2, 1], [3, 1], [4, 1], [5, 1], [4, 0], [5, 0], [4, 2], [5, 2]] as const

const mask = (w: number, h: number) => img('zhezhao', dark, w, h).as('HYWBDKzhezhao03')

/**
 * One cell of the board. The bar is 6 narrower than its background and set 3 further in, so an
 * even edge shows at its sides. The mask comes last so that it lies over the rest.
 */
const boardItemView = box('', W, H,
  img('dikuai', shrub()).as('dikuai1'),
  img('HYWBWPKZZ', disc).at(8, 24),
  img('HYWBWPKZZGg', gleam).at(8, 24),
  img('awardImg', 'toumingtuceng', 100, 100).at(0, 16),
  img('barBg', 'bar_small', 76, 15).at(12, 114),
  bar('bar', 'fill_red_small', 70, 10).at(15, 116),
  txt('countLabel', '', 'gold', 120).font({ size: 30 }).at(0, 84).hide(),
  mask(W, H))

/**
 * Covers two by two cells. The chest of 170 is centred across the 200 by its offset of 15.
 */
const awardItemView = box('', 2 * W, 2 * H,
  img('HYWBSIliange', chestBed()),
  img('HYWBJMbaoxiangTB', picture(170, 170, () => chest(0, 0, 170))).at(15, 46),
  mask(2 * W, 2 * H))

/**
 * The icon of 92 is centred across the button of 116 by its offset of 12. It is a separate node,
 * so it can be hidden during a drag while the button stays.
 */
const tool = <const Name extends string>(name: Name, icon: typeof sickle, picName: string) =>
  btn(name, 116, 116,
    img('btn', 'cells_beibaodibg05', 116, 116),
    img('icon', icon).as(picName).at(12, 10),
    txt('label', '', 'num', 100, 'right').font({ size: 26 }).at(6, 78))

/** The layers above the cells share the extra height of a tall screen. */
const drift = (share: number) => ({ drift: share / 2 })

/**
 * Some numbers here are tied to code elsewhere. The background is 1600 high and starts at -160, so
 * 160 are spare above and below. The banner's 184 centres its 352 in 720 and is also where
 * `MineMotions` lets it rest. `carSelect` stands 7 above the first cart, and `selectImg` one unit
 * left of and above the sickle button, as `MineTools` places them. Change such pairs together.
 */
export default view('mineMainPanel',
  box('', 720, 1280,
    img('panelBg', 'resources/ui/mineMainPanel/mineMainPanel-garden.jpg', 720, 1600).top(-160).pin({ centerY: 0 }),
    box('center', 720, 850,
      img('lawn', lawn()),
      box('content', 600, 810, box('cells', 600, 810)).at(110, 20),
      series(0, 5, i => img(`car${i}`, cart).as('cart').at(10, 20 + i * H)),
      img('carSelect', frame(108, 149)).at(0, 13).hide(),
      img('carLabelImg', titleRibbon('车队出发'), 352, 70).at(184, 390).hide(),
    ).top(296).follow('middle'),
    img('HYWBbiaotu', word('秘境花园', 62, 'green')).at(14, 66).set(drift(0.3)),
    box('moneyLayer', 560, 44,
      row('', 12, money('moneyItem3'), money('moneyItem2'), money('moneyItem1')),
    ).at(166, 12).set(drift(0.1)),
    box('btnLayer', 410, 120,
      infoButton('tips').at(-2, 20),
      pictureButton('cardBtn', captionedMedal('月卡', 'card-exchange', 'gold', 'violet', 104)).at(76, 0),
      pictureButton('dianBtn', captionedMedal('宝典', 'spell-book', 'paper', 'ruby', 104)).at(188, 0),
      pictureButton('baoBtn', captionedMedal('礼包', 'present', 'pink', 'sky', 104)).at(300, 0),
    ).at(304, 68).through().set(drift(0.6)),
    box('carLayer', 720, 110,
      img('bar1', 'plate', 466, 84).at(8, 20),
      img('carIcon', smallCart, 72, 72).as('smallCart').at(18, 26),
      txt('carNumLabel', '', 'num', 64, 'left').font({ size: 28 }).at(94, 44),
      box('carBox', 150, 84).at(8, 20),
      series(0, 3, i => img(`smCar${i}`, smallCart, 58, 58).as('smallCart').at(170 + i * 36, 34)),
      box('carTeamPao', 144, 64,
        img('bg', bubble(144, 64, 'left')).as('bubble'),
        txt('carLabel', '', 'name', 128).font({ size: 20 }).at(8, 10),
      ).at(324, 34),
      box('carTeamBox', 310, 84).at(164, 20),
      pictureButton('gotoUpgrade', captionedMedal('研究', 'bubbling-flask', 'teal', 'night', 112)).at(590, -4),
    ).top(186).through().set(drift(0.8)),
    pictureButton('autoBtn', captionedMedal('自动', 'gears', 'steel', 'leaf', 112)).at(480, 182).set(drift(0.8)),
    box('carQipaoLayer', 250, 70,
      img('bg', bubble(250, 70, 'left')).as('wideBubble'),
      txt('label', '拖动小车清除一整排', 'name', 230).font({ size: 21 }).at(10, 12),
    ).at(60, 300).hide().set(drift(0.8)),
    box('down', 720, 134,
      img('bg', 'foot', 720, 134),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 46),
      img('countBg', 'plate', 190, 48).at(506, 34),
      img('countIcon', sickle, 44, 44).as('sickle').at(512, 36),
      txt('countLabel', '', 'num', 130).font({ size: 28 }).at(558, 38),
      img('timeBg', 'plate_plain', 150, 34).at(526, 88),
      txt('timeLabel', '', 'hud', 142).font({ color: '#b9ff6a' }).at(530, 91),
      box('selectImg', 118, 118, img('toolFrame', frame(132, 132)).at(-7, -7)).at(371, 13),
      tool('daoBtn', sickle, 'sickle').at(372, 14),
      tool('boonBtn', potion, 'potion').at(232, 14),
    ).top(1146).follow('bottom'),
    box('daoBoardLayer', W, H, square('select0', [0, 0])).hide(),
    box('boonBoardLayer', 5 * W, 5 * H, series(0, 12, i => square(`select${i}`, BLAST[i]))).hide(),
    box('carBoardLayer', 6 * W, 3 * H, series(0, 9, i => square(`select${i}`, LANE[i]))).hide(),
    holder('floatLayer', 720, 0),
    box('dragLayer', 120, 120,
      img('dao', sickle, 120, 120).as('sickle'),
      img('yao', potion, 120, 120).as('potion'),
      img('car', smallCart, 120, 120).as('smallCart'),
      img('jinIcon', forbidden).at(66, -10),
    ).hide()),
  {
    rows: { boardItemView, awardItemView },
    pictures: { dikuai2: thornBush(), dikuai3: boulder(), dikuai4: flowerBed(), board_HYWBDKzhezhao02: reach('#ff3b2f') },
    loose: { 'garden.jpg': gardenScene() },
  })
