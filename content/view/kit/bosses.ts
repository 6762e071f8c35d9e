import { medal } from '../../paint/objects'
import type { Kid } from '../node'
import { box, holder, img, strip, txt } from '../nodes'
import { awardCells, ownRankPlate, rankPlate } from './ladders'

// The rows of the bosses' lists, all 564 x 125.

export const bossDialogParts = { bg: 'di', close: 'DTSKDtips01dagban' } as const

export const bossRow = <Kids extends Kid[]>(isOwn: boolean, ...kids: Kids) =>
  box('', 564, 125, img('bg', isOwn ? 'card_gold' : 'card_white', 564, 125), ...kids)

/** The player's rank, or the text for no rank. */
const rankOrNone = () => [img('wsbd', 'level_plate', 96, 40).at(8, 38).hide(), ownRankPlate('rankLabel').at(6, 21)]

const damage = () => txt('hurtLabel', '', 'name', 210, 'left').font({ size: 21, color: '#a73b1e' }).right(6).top(84)

/** The server's name. It starts with a full-width bracket, whose left half is empty. */
const server = () => txt('serverLabel', '', 'small', 146, 'left').at(196, 86)

/** The nodes that `PlayerRankRow` fills. */
export const playerRank = () => [
  rankOrNone(),
  holder('head', 92).at(104, 16),
  holder('titlePos', 0).at(482, 32),
  txt('nameLabel', '', 'name', 210, 'left').font({ size: 24 }).at(206, 12),
  txt('fightLabel', '', 'body', 230, 'left').font({ size: 20, color: '#e0761a', bold: true }).at(206, 50),
  server(),
  damage(),
]

export const clubRank = () => [
  rankOrNone(),
  img('qizhi', 'toumingtuceng', 88, 100).at(106, 12),
  img('qizhituan', 'toumingtuceng', 56, 56).at(122, 28),
  txt('nameLabel', '', 'name', 330, 'left').at(206, 24),
  server(),
  damage(),
]

export const emptyRanking = () =>
  box(
    '2',
    400,
    280,
    img('', medal('dragon-head', 'ruby', 'night', 200))
      .as('nobody')
      .cx(),
    txt('label', '还没有人讨伐过', 'name', 400).top(222),
  )

/** A damage tier and its awards. */
export const tierRow = () =>
  bossRow(
    false,
    txt('hurtLabel', '', 'name', 240, 'left').font({ size: 23 }).at(20, 22),
    txt('weilingqu', '未达成', 'small').font({ size: 21 }).at(20, 68),
    box('yilingqu', 130, 36, img('tick', 'icon_gou', 34, 32), txt('label', '已达成', 'good').at(38, 2)).at(18, 64),
    strip('cellPos', 286, 90)
      .cells({ gap: [5, 0], zoom: 0.6 })
      .right(14)
      .top(18),
  )

/** A range of ranks and its awards. */
export const rangeRow = () =>
  bossRow(
    false,
    rankPlate('rankLabel').at(32, 21),
    txt('rangeLabel', '', 'name', 144).at(10, 44),
    awardCells('cellPos', 390).at(164, 18),
  )

/** The player's own rank and its awards. */
export const ownRange = () =>
  bossRow(
    true,
    txt('title', '我的排名', 'small', 144).at(10, 20),
    txt('rankLabel', '', 'name', 144).font({ size: 32 }).at(10, 52),
    txt('noLabel', '参加讨伐即可获得排名奖励', 'body', 380).at(164, 46),
    awardCells('cellPos', 390).at(164, 18),
  )
