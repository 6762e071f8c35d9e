import {
  box, heroPlace, holder, img, page, picture, podium, rankMedal, row, type Shades, series, txt, view,
} from '#view'

const MARBLE: Shades = ['#fff6d8', '#c9a24a', '#6a4a1c']
/** The feet of the statues, by rank. */
const FEET = [[], [360, 420], [136, 500], [584, 500]] as const
const pedestals = picture(720, 260, () =>
  [2, 3, 1].map(rank => podium(FEET[rank][0]!, FEET[rank][1]! - 360, 104, MARBLE)).join(''))

const slotItem = box('', 690, 160,
  img('bg', 'card_gold', 690, 156),
  txt('fightLabel', '', 'name', 300, 'left').font({ size: 22, color: '#e0761a' }).at(112, 8).sample('战力：1032万'),
  row('', 8, series(1, 5, i => heroPlace(`grid${i}`, 105))).at(110, 40))

export default view('valorBattleWorldRankPanel',
  page('英勇天梯', { paper: false },
    img('pedestals', pedestals).top(360),
    box('renList', 720, 660,
      series(1, 3, rank =>
        box(`ren${rank}`, 220, 400,
          holder('modelPos', 220, 300),
          img('plate', 'plate', 208, 68).at(6, 340),
          txt('nameLabel', '', 'gold', 196).font({ size: 22 }).at(12, 344).sample('爱睡觉的行者'),
          txt('serverLabel', '', 'hud', 196).font({ size: 18 }).at(12, 376).sample('【初阳原野】'),
        ).at(FEET[rank][0] - 110, FEET[rank][1] - 290)),
    ).through(),
    series(1, 3, rank => [
      holder(`slot${rank}`, 690, 160).at(15, 508 + rank * 164),
      img(`medal${rank}`, rankMedal(rank)).at(32, 546 + rank * 164),
      txt(`rankLabel${rank}`, String(rank), 'num', 60).font({ size: 30 }).at(40, 563 + rank * 164),
    ])),
  { rows: { slotItem } })
