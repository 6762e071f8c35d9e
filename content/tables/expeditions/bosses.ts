/*
 * Builds the rows for bosses and for their ranking awards. Both come from `BOSSES`, which lists
 * the day and week bosses and then derives the club bosses from them. Day and week bosses get
 * awards by damage tier, club bosses a fixed award. Ranking awards shrink by bracket and exist for
 * week and club bosses only.
 */
import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { HOUR_SEC } from '#core/time/durations'
import type { BossRankAwardTemplateInfo } from '#features/expeditions/boss/bossRankAwardTemplateList'
import { WEEK_CLOSES_SEC } from '#features/expeditions/boss/bossRules'
import type { BossTemplateInfo } from '#features/expeditions/boss/bossTemplateList'
import { awards } from '../awards'
import { universalFragment } from '../items/heroes'
import { inWords } from '../numerals'
import { say } from '../texts'

const [DAY, WEEK, CLUB] = [1, 2, 3]
const { MONEY_ITEMID_GOLD: GOLD, MONEY_ITEMID_COOPER: COPPER, MONEY_ITEMID_CLUB_Coin: CLUB_COIN, STAGE_STONE_TEMPLATE_ID: STONE } = I

/**
 * Keyed by the kind of boss. The hours in the weekly text are computed from `WEEK_CLOSES_SEC`, so
 * the text follows the rule when it changes.
 */
const RULES = {
  [DAY]: say('每日首领可以免费反复讨伐，只记录当天的最高伤害。\n伤害每达到一个档位，即可获得一次该档位的奖励。'),
  [WEEK]: say(`每周的首领由所有公会共同讨伐，只记录本周的最高伤害，每个伤害档位只奖励一次。\n另按个人与公会的伤害排名发放奖励，首领离开前${inWords(WEEK_CLOSES_SEC / HOUR_SEC)}小时停止讨伐。`),
  [CLUB]: say('公会成员接力讨伐首领，击败后下一位首领登场。\n奖励按本次首领的伤害排名发放。'),
}
/** Marks on a boss: 1 = strength, 2 = weakness. */
const [STRONG, WEAK] = [1, 2]
/**
 * Read by position. The map stands right before the marks so that a club boss can copy both with
 * one rest pattern.
 */
type Boss = readonly [id: number, kind: number, index: number, role: number, map: number, ...marks: [number, string][]]
/**
 * The index counts from 1 within each kind and also sets `showLevel`.
 */
const TIMED_BOSSES: Boss[] = [
  [101, DAY, 1, 1005, 1001, [STRONG, '生命'], [WEAK, '范围']],  [102, DAY, 2, 1011, 1002, [STRONG, '防御'], [WEAK, '魔法']],
  [103, DAY, 3, 1009, 1004, [STRONG, '速度'], [WEAK, '控制']],  [104, DAY, 4, 1022, 1003, [STRONG, '雷电'], [WEAK, '物理']],
  [105, DAY, 5, 1030, 1001, [STRONG, '暴击'], [WEAK, '减防']],  [106, DAY, 6, 1024, 1004, [STRONG, '减速'], [STRONG, '击飞']], [107, DAY, 7, 1012, 1003, [STRONG, '灼烧']],
  [201, WEEK, 1, 1019, 1002, [STRONG, '召唤'], [WEAK, '范围'], [WEAK, '治疗']], [202, WEEK, 2, 1013, 1004, [STRONG, '抗魔'], [WEAK, '物理'], [WEAK, '减防']],
  [203, WEEK, 3, 1025, 1001, [STRONG, '减速'], [STRONG, '击飞']],
]
/** The club bosses are the same bosses, with the same maps and marks. */
const BOSSES: Boss[] = [
  ...TIMED_BOSSES,
  ...[1005, 1025, 1011, 1009, 1019, 1013, 1022, 1030, 1012, 1024].map((role, i): Boss => {
    // Skips id, kind, index and role, and keeps map and marks. Each role listed above must occur
    // in `TIMED_BOSSES`, otherwise destructuring undefined throws on import. Role 1025 is second,
    // so it becomes boss 302 with the map and marks of 203.
    const [, , , , ...look] = TIMED_BOSSES.find(boss => boss[3] === role)!
    return [301 + i, CLUB, i + 1, role, ...look]
  }),
]

/** Damage needed for each tier of a day or week boss. */
const TIERS = [1e5, 3e5, 1e6, 3e6, 1e7, 3e7, 1e8, 3e8, 1e9, 3e9]
/**
 * Week bosses need double damage and start at more gold. Their third tier (i = 2) needs 2000000
 * and gives 70 gold, 30000 copper and 30 stones.
 */
const tier = (kind: number) => (damage: number, i: number) =>
  `${damage * (kind === WEEK ? 2 : 1)}|${awards([GOLD, (kind === WEEK ? 60 : 20) + i * 5], [COPPER, 10_000 * (i + 1)], [STONE, 10 * (i + 1)])}`

/**
 * Marks become text such as `1,生命|2,范围` for boss 101.
 */
export const bosses: StoredRow<typeof BossTemplateInfo>[] = BOSSES.map(([id, type, index, showRoleId, mapId, ...marks]) => ({
  id, type, index, mapId, uiId: mapId, showRoleId, showLevel: index * 10, bossDes: marks.map(mark => mark.join()).join('|'), lang: String(RULES[type]),
  // Later club bosses give proportionally more for the same rank.
  awardParam: type === CLUB ? 100 + (index - 1) * 20 : 0, awardList: type === CLUB ? awards([CLUB_COIN, 100 * index], [GOLD, 20 + index * 5]) : TIERS.map(tier(type)).join(';'),
}))

/**
 * Inclusive rank ranges without gaps. The position of a range is the exponent in `share`.
 */
const PLACES = [[1, 1], [2, 2], [3, 3], [4, 10], [11, 50], [51, 100], [101, 9999]] as const
/**
 * Each bracket gets 70% of the one before, rounded to two digits: 300 in the fourth bracket is
 * 102.9, so 100. `toPrecision` may return `1.0e+2`, hence `Number`.
 */
const share = (count: number, place: number) => Math.max(1, Math.round(Number((count * 0.7 ** place).toPrecision(2))))
const [PERSONAL, OF_CLUBS] = [1, 2]
const places = (id: number, type: number, awardType: number, goods: (place: number) => string): StoredRow<typeof BossRankAwardTemplateInfo>[] =>
  PLACES.map(([rankMin, rankMax], place) => ({ id, type, awardType, rankMin, rankMax, awardList: goods(place) }))

/**
 * Club ranks are listed only under boss 301. The club bosses differ by their `awardParam`, from
 * 100 to 280.
 */
export const bossRanks = [
  ...BOSSES.filter(([, kind]) => kind === WEEK).flatMap(([id]) => [
    ...places(id, WEEK, PERSONAL, place => awards([GOLD, share(500, place)], [universalFragment(5), share(10, place)], [STONE, share(200, place)])),
    ...places(id, WEEK, OF_CLUBS, place => awards([GOLD, share(300, place)], [CLUB_COIN, share(1000, place)], [COPPER, share(200_000, place)])),
  ]),
  ...places(301, CLUB, PERSONAL, place => awards([CLUB_COIN, share(300, place)], [COPPER, share(100_000, place)], [STONE, share(50, place)])),
]
