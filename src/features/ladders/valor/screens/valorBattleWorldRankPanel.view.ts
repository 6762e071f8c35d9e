import { box, holder, img, page, picture, podium, rankMedal, row, type Shades, series, txt, view } from '#view'

const MARBLE: Shades = ['#fff6d8', '#c9a24a', '#6a4a1c']
/** Positions of the statues' feet, by rank. */
const FEET = [[], [360, 372], [168, 540], [552, 540]] as const
/** Scales, by rank, at which the widest wings fit on the screen. */
const ZOOM = [0, 0.86, 0.72, 0.72]
/** Ranks from back to front: the first player stands before the wings of the others. */
const BACK_TO_FRONT = [2, 3, 1] as const
const pedestals = picture(720, 300, () =>
  BACK_TO_FRONT.map(rank => podium(FEET[rank][0], FEET[rank][1] - 320, 88, MARBLE)).join(''))

const slotItem = box('', 690, 160,
  img('bg', 'card_gold', 690, 156),
  txt('fightLabel', '', 'name', 300, 'left').font({ size: 22, color: '#e0761a' }).at(112, 8),
  row('', 8, series(1, 5, i => holder(`grid${i}`, 105))).at(110, 40))

export default view('valorBattleWorldRankPanel',
  page('英勇天梯', { paper: false },
    img('pedestals', pedestals).top(320),
    box('renList', 720, 660,
      BACK_TO_FRONT.map(rank =>
        box(`ren${rank}`, 220, 400,
          holder('modelPos', 140, 224).zoom(ZOOM[rank]).at(110 - 70 * ZOOM[rank], 290 - 214 * ZOOM[rank]),
          img('plate', 'plate', 208, 68).at(6, 340),
          img('medal', rankMedal(rank)).zoom(0.56).at(89, 298),
          txt('rankLabel', String(rank), 'num', 40).font({ size: 20 }).at(90, 305),
          txt('nameLabel', '', 'gold', 196).font({ size: 22 }).at(12, 344),
          txt('serverLabel', '', 'hud', 196).font({ size: 18 }).at(12, 376),
        ).at(FEET[rank][0] - 110, FEET[rank][1] - 290)),
    ).through(),
    holder('slot2', 690, 160).at(15, 672),
    holder('slot1', 690, 160).at(15, 836),
    holder('slot3', 690, 160).at(15, 1000),
    series(1, 3, rank => [
      img(`medal${rank}`, rankMedal(rank)).at(32, 546 + rank * 164),
      txt(`rankLabel${rank}`, String(rank), 'num', 60).font({ size: 30 }).at(40, 563 + rank * 164),
    ])),
  { rows: { slotItem } })
