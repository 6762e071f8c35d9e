import { medal } from '../../paint/objects'
import { circle, linear, path, picture, radial, stroke } from '../../paint/svg'
import { HUES, INK, type Shades } from '../../paint/theme'
import { letters, word } from '../../paint/words'
import type { Kid } from '../node'
import { box, holder, img, list, rich, series, strip, txt } from '../nodes'
import { timePlate } from './activities'
import { closeHint, recordButtons, resultBand } from './results'

// Common parts of ladders, wars and their rankings.

const METALS: readonly Shades[] = [
  ['#fff6b8', '#ffc63a', '#c26d10'],
  ['#ffffff', '#b9c9dc', '#6f83a3'],
  ['#ffe3c4', '#e58f4e', '#99481a'],
  HUES.blue,
]

/** The medal behind a rank, 76 x 84: gold, silver, bronze, and blue from the fourth on. */
export const rankMedal = (place: number) =>
  picture(76, 84, () => {
    const [light, mid, dark] = METALS[place - 1]
    const ribbons =
      place < 4 ? path('M20 52 L12 81 L26 75 L34 82 L38 58 L42 82 L50 75 L64 81 L56 52Z', '#e2462f', stroke(INK, 2.5)) : ''
    return (
      ribbons + circle(38, 38, 33, linear(`${light} ${dark}`), stroke(INK, 3)) + circle(38, 38, 26, radial(`${light} ${mid}@0.7`))
    )
  })

const plainMedal = rankMedal(4)

/** The pictures that `drawRankMedal` needs in a view's sheet. */
export const rankMedals = () => ({ paiming1: rankMedal(1), paiming2: rankMedal(2), paiming3: rankMedal(3) })

/** A medal with the rank on it, 100 x 84. Longer ranks than 100 get smaller digits. Words instead of a rank need more width. */
export const rankPlate = <const Label extends string>(label: Label, width = 46) =>
  box('', 100, 84, img('paiming4', plainMedal).cx(), txt(label, '', 'num', width).font({ size: 26 }).cx().top(20))

/** For the player's own row, whose label may read 未上榜. */
export const ownRankPlate = <const Label extends string>(label: Label) => rankPlate(label, 84)

/** The round mark for a won or a lost fight. */
export const outcomeMark = (isWin: boolean) =>
  picture(72, 72, () => {
    const [light, , dark] = isWin ? HUES.red : HUES.grey
    return (
      circle(36, 36, 32, linear(`${light} ${dark}`), stroke(INK, 3)) +
      letters(isWin ? '胜' : '败', 36, 50, 40, isWin ? 'cream' : 'silver', 0)
    )
  })

/** A fight of a log: its outcome and the opponent's head, which `drawLogHead` fills. Texts begin at x 188. */
export const logRow = <Kids extends Kid[]>(...kids: Kids) =>
  box(
    '',
    564,
    125,
    img('bg', 'card_white', 564, 125),
    img('shengliwenzi', outcomeMark(true)).at(10, 25),
    img('shibaiwenzi', outcomeMark(false)).at(10, 25),
    holder('head', 92).at(86, 15),
    ...kids,
  )

/** Shown instead of the rows of an empty log. */
export const emptyLog = () =>
  box(
    'emptyLayer',
    400,
    280,
    img('', medal('scroll-unfurled', 'paper', 'night', 200))
      .as('noLog')
      .cx(),
    txt('label', '还没有战斗记录', 'name', 400).top(222),
  )
    .mid()
    .hide()

/** The small cells of the five reserves. */
export const reserveRow = () =>
  box('yubei', 320, 48, rich('label', '援军', 64, 'small', 30).at(0, 9), holder('cellPos', 250, 48).at(60, 0))

const side = <const N extends 1 | 2>(n: N) =>
  box(
    '',
    280,
    230,
    holder(`head${n}`, 116).cx(),
    txt(`nameLabel${n}`, '', 'heading', 270).font({ size: 26 }).cx().top(124),
    txt(`changeLabel${n}`, '', 'num', 270).font({ size: 27 }).cx().top(168),
  ).at(n === 1 ? 24 : 416, 548)

/** The nodes of `DuelResultPanel`. The band starts at y 520. Further nodes can be placed from y 780 to its end. */
export const duelResult = <Kids extends Kid[]>(bandHeight: number, ...kids: Kids) =>
  box(
    '',
    720,
    1280,
    img('band', resultBand('won'), 720, bandHeight).top(520),
    img(
      'vsArrow',
      picture(150, 150, () => path('M4 40 H96 V12 L146 75 L96 138 V110 H4 L30 75Z', linear('#ffe266/.1 #ff5a2a', 0))),
    ).at(285, 540),
    img('vs', word('VS', 56, 'gold'))
      .cx()
      .top(570),
    side(1),
    side(2),
    recordButtons(179),
    ...kids,
    closeHint(560 + bandHeight),
  ).through()

/** A row's awards, side by side. */
export const awardCells = <const Name extends string>(name: Name, w: number) =>
  strip(name, w, 90).cells({ gap: [0, 0], zoom: 0.6 })

/** The awards of one rank or of a range of ranks; see `drawRankRange`. */
export const rankAwardRow = () =>
  box(
    '',
    565,
    125,
    img('bg', 'card_white', 565, 120),
    rankPlate('rankLabel').at(12, 20),
    txt('rangeLabel', '', 'name', 112).at(8, 42),
    awardCells('itemList', 444).at(118, 15),
  )

/**
 * The nodes of `RankAwardPage`, for a tab of the award host. The player's own awards stand at the same `x` as those of the
 * rows, with `beside` at their left.
 */
export const rankAwardPage = <Beside extends Kid[]>(gap: number, plateWidth: number, x: number, ...beside: Beside) =>
  box(
    '',
    720,
    1076,
    timePlate('timeLabel', plateWidth).cx().top(192),
    list('awardList', 565, 574)
      .cells({ gap: [0, gap] })
      .cx()
      .top(246),
    box(
      'own',
      565,
      160,
      img('bg', 'card_gold', 565, 160),
      txt('titleLabel', '', 'name', 400, 'left').font({ size: 22 }).at(20, 10),
      awardCells('itemList', 562 - x).at(x, 50),
      ...beside,
    )
      .cx()
      .top(828),
    txt('tipsLabel', '', 'small', 560).cx().top(992),
  ).through()

/** Five places in battle order, with names below the cells, and the reserves: the nodes of `DefenceTeam`. 560 wide. */
export const defenceTeam = (h = 250) =>
  box(
    '',
    560,
    h,
    img('teamGround', 'hollow', 560, h),
    txt('teamTitle', '防守阵容', 'name', 200).font({ size: 23 }).cx().top(10),
    series(1, 5, i => holder(`monsterPos${i}`, 100, 130).at([0, 232, 340, 124, 448, 16][i], 50)),
    reserveRow().at(120, 190),
  )
