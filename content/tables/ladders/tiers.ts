import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { ArenaAwardTemplateInfo } from '#features/ladders/arena/arenaAwardTemplateList'
import type { IslandWarAwardTemplateInfo } from '#features/ladders/islandWar/islandWarAwardTemplateList'
import type { IslandWarDuanLevelTemplateInfo } from '#features/ladders/islandWar/islandWarDuanLevelTemplateList'
import type { IslandWarMatchTemplateInfo } from '#features/ladders/islandWar/islandWarMatchTemplateList'
import type { ValorBattleAwardTemplateInfo } from '#features/ladders/valor/valorBattleAwardTemplateList'
import type { ValorBattleDuanTemplateInfo } from '#features/ladders/valor/valorBattleDuanTemplateList'
import { awards, type Goods } from '../awards'
import { Honour } from '../growth/honours'
import { universalFragment } from '../items/heroes'
import { Frame } from '../leader/looks'
import { IslandWar } from '../rules'

const { MONEY_ITEMID_GOLD: GOLD, MONEY_ITEMID_POINTSCOIN: POINTS, MONEY_ITEMID_VALOR: VALOR, WISH_BOX_CARD: WISH } = I

/** Ranks that get the same award, the best first. */
const PLACES = [[1, 1], [2, 2], [3, 3], [4, 10], [11, 50], [51, 100], [101, 500], [501, 9999]] as const
const share = (count: number, place: number) => Math.max(1, Math.round(count * 0.75 ** place))

// Arena

const [SEASON, DAY] = [1, 2]
const SEASON_TROPHIES: Goods[][] = [[[Honour.champion, 1], [Frame.glory, 1]], [[Frame.glory, 1]], [[Frame.glory, 1]]]
/** Awards of fights. The server sends the ids of these rows with the result. */
awards([POINTS, 4], [POINTS, 1], [I.MONEY_ITEMID_COOPER, 5000])
export const arenaAwards: StoredRow<typeof ArenaAwardTemplateInfo>[] = [
  ...PLACES.map(([minRank, maxRank], i) => ({ type: SEASON, minRank, maxRank, awardList: awards([GOLD, share(1500, i)], [POINTS, share(300, i)], [universalFragment(5), share(20, i)], ...(SEASON_TROPHIES[i] ?? [])) })),
  ...PLACES.map(([minRank, maxRank], i) => ({ type: DAY, minRank, maxRank, awardList: awards([GOLD, share(150, i)], [POINTS, share(30, i)]) })),
]

// Valor ladder: six duans with groups of at most a hundred.

const GROUP = 100
const VALOR_DUANS = [['青铜', '9c5a24'], ['白银', '5f7390'], ['黄金', 'b07400'], ['铂金', '0f8a78'], ['钻石', '2a6fd0'], ['王者', 'd0381e']] as const
const RISING = 10
const FALLING = 81
const KING = VALOR_DUANS.length
/** Depends on the group's size: in a small group the last fifth is demoted, in a full one all after a certain rank. */
const [BEHIND_PLACE, BEHIND_SHARE] = [1, 2]

export const valorDuans: StoredRow<typeof ValorBattleDuanTemplateInfo>[] = VALOR_DUANS.map(([name, font_color], i) => {
  const id = i + 1
  return {
    id, name: `${name}段位`, font_color, duan_icon: `valorDuan${id}.png`, next_season_duan_id: Math.max(1, i), down_duan_id: i,
    up_duan_id: id === KING ? 0 : id + 1, up_duan_control: id === KING ? '' : `0|1,${RISING}`,
    down_duan_control: id === 1 ? '' : id === KING ? `0|1,49,${BEHIND_SHARE},0.8|50,${GROUP},${BEHIND_PLACE},40` : `0|${FALLING},${GROUP}`,
  }
})

const VALOR_PLACES = [[1, 1], [2, 3], [4, 10], [11, 50], [51, GROUP]] as const
const placeName = (min: number, max: number) => (min === max ? `第${min}名` : `第${min}-${max}名`)
const valorAwards = (type: number, gold: number, coins: number): StoredRow<typeof ValorBattleAwardTemplateInfo>[] =>
  VALOR_DUANS.map(([name], i) =>
    VALOR_PLACES.map(([min, max], place) => ({
      id: type * 1000 + (i + 1) * 10 + place, type, name: `${name} ${placeName(min, max)}`, condition: `${i + 1},${min},${max}`,
      awardList: awards([VALOR, share(coins * (i + 2), place)], [GOLD, share(gold * (i + 2), place)]),
    })),
  ).reverse().flat()
export const allValorAwards = [...valorAwards(1, 20, 80), ...valorAwards(2, 150, 600)]

// Island war: tiers by score, the last two by rank.

/** Each tier with the lowest scores of its duans. */
const ISLAND_TIERS = [
  ['浮石', [0], 'f2c07a'], ['流云', [300, 500, 750], '6cc8ff'], ['疾风', [1000, 1250, 1500], '8ce05a'], ['惊雷', [1750, 2000, 2250], 'cc9cff'],
  ['天穹', [2500], 'ffd23e'], ['苍穹之主', [3000], 'ff8a62'],
] as const
const ISLAND_DUANS = ISLAND_TIERS.flatMap(([name, scores, duan_color], tier) =>
  scores.map((duanMinScore, i) => ({ duanName: scores.length > 1 ? `${name}${'一二三'[i]}段` : name, duanMinScore, duan_color, level_flag: tier + 1 })),
)
export const islandDuans: StoredRow<typeof IslandWarDuanLevelTemplateInfo>[] = ISLAND_DUANS.map((duan, i) => ({
  ...duan, id: i + 1, duanMaxScore: (ISLAND_DUANS[i + 1]?.duanMinScore ?? 10_000) - 1, duan_icon: `islandDuan${duan.level_flag}.png`,
}))
const TOP_DUAN = ISLAND_DUANS.length
const fromTheTop = ISLAND_DUANS.map(({ duanName, level_flag: tier }, i) => ({ id: i + 1, duanName, tier })).reverse()

const [DUAN, WAR_SEASON, BOXES] = [1, 2, 3]
const ISLAND_PLACES = [[1, 1], [2, 3], [4, 10], [11, IslandWar.ranks]] as const
const island = (id: number, type: number, duanName: string, conditions: string, goods: Goods[]): StoredRow<typeof IslandWarAwardTemplateInfo> => ({
  id, type, duanName, conditions, awardListStr: type === BOXES ? awards(...goods).replaceAll('|', ',') : awards(...goods),
})
export const islandAwards = [
  ...fromTheTop.map(({ id, duanName, tier }) => island(100 + id, DUAN, duanName, String(id), [[GOLD, 50 + 25 * id], [WISH, Math.ceil(tier / 2)]])),
  // Only the last duan has ranks. The first matching row is used.
  ...ISLAND_PLACES.map(([min, max], place) => island(201 + place, WAR_SEASON, `${fromTheTop[0].duanName} ${placeName(min, max)}`, `0,${TOP_DUAN},${min},${max}`, [[GOLD, share(2000, place)], [universalFragment(6), share(20, place)]])),
  ...fromTheTop.map(({ id, duanName }) => island(210 + id, WAR_SEASON, duanName, `0,${id},0,0`, [[GOLD, 80 + 60 * id], [universalFragment(5), 1 + id]])),
  island(301, BOXES, '每日宝箱', String(IslandWar.boxes), [[WISH, 1]]),
]

/** Players with a rank can challenge some ranks above their own. The first can fight the next three, for score and boxes. */
const RANKED = [TOP_DUAN - 1, TOP_DUAN]
export const islandMatches: StoredRow<typeof IslandWarMatchTemplateInfo>[] = RANKED.flatMap(duanLv =>
  Array.from({ length: IslandWar.ranks + 1 }, (_, rank) => {
    // Rank 0 means no rank yet. Such a player can challenge the last ranks.
    const place = rank || IslandWar.ranks + 1
    return { duanLv, rank, matchArgs: rank === 1 ? '0,4,2' : `0,${place - 1},${Math.max(1, place - IslandWar.reach)}` }
  }),
)
