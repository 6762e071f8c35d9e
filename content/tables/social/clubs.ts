import { ItemId as I } from '#config/items/itemId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { HOUR_SEC } from '#core/time/durations'
import type { RobCatFoodTemplateInfo } from '#features/social/catHouse/robCatFoodTemplateList'
import type { GuildSkillTemplateInfo } from '#features/social/club/guildSkillTemplateList'
import type { GuildTemplateInfo } from '#features/social/club/guildTemplateList'
import type { RankActivityTemplateInfo } from '#features/social/rank/rankActivityTemplateList'
import type { RankAwardTemplateInfo } from '#features/social/rank/rankAwardTemplateList'
import { awards, type Goods } from '../awards'
import { incomeOf } from '../growth/income'
import { Box } from '../items/boxes'
import { universalFragment } from '../items/heroes'
import { CAT_FOODS } from '../items/money'
import { sayAs } from '../texts'

// Clubs

const FLAGS = 16
const EMBLEMS = 20
const upTo = (count: number) => Array.from({ length: count }, (_, i) => i + 1).join('|')
export const clubLevels: StoredRow<typeof GuildTemplateInfo>[] = Array.from({ length: 20 }, (_, i) => ({
  level: i + 1, updateCost: i * i * 500, totalAmount: 20 + i, viceAmount: 1 + Math.floor(i / 5),
  iconIds: upTo(Math.min(FLAGS, 6 + i)), iconBgIds: upTo(Math.min(EMBLEMS, 6 + i)),
}))

/**
 * Six skills for each career, with the same names for all careers. The value is that of one level. Levels are saved by place,
 * counted over all careers.
 */
const SKILLS = [['勇武', P.attack, 40], ['坚韧', P.defence, 8], ['活力', P.hp, 400], ['锐利', P.critical, 20], ['灵动', P.dodgeRate, 20], ['守护', P.hurtAnti, 15]] as const
const names = SKILLS.map(([name], i) => sayAs(310_001 + i, name))
const MOST = 20
/** The level of the previous skill that opens the next one. */
const FIRST_LEVELS = 5
export const clubSkills: StoredRow<typeof GuildSkillTemplateInfo>[] = [1, 2, 3, 4, 5, 6].flatMap(career =>
  SKILLS.flatMap(([, property, value], i) => {
    const groupId = (career - 1) * SKILLS.length + i + 1
    return Array.from({ length: MOST + 1 }, (_, level) => ({
      id: groupId * 100 + level, career, groupId, level, count: level * 20 * (i + 1), propList: `${property},${value * level}`, name: names[i],
      preIds: i && level === 0 ? String((groupId - 1) * 100 + FIRST_LEVELS) : '',
    }))
  }),
)

// Cats

/** An hour of a raid brings a quarter of an hour's idle rewards at this gate. */
const RAID_GATE = 250
const INCOME = [I.MONEY_ITEMID_COOPER, I.EQUIP_STONE, I.STAGE_STONE_TEMPLATE_ID] as const

const FOODS = [['小鱼干', 6, 1], ['三文鱼罐头', 4, 2], ['豪华海鲜拼盘', 2, 4]] as const
export const catFoods: StoredRow<typeof RobCatFoodTemplateInfo>[] = FOODS.map(([name, dayTimes, hours], i) => ({
  id: i + 1, itemTemplateId: CAT_FOODS[i], dayTimes, needTime: hours * HOUR_SEC, name,
  awardList: awards(...INCOME.map((item): Goods => [item, incomeOf(item, RAID_GATE, hours / 4)]), ...(i ? [[I.MONEY_ITEMID_GOLD, 10 * hours] as const] : [])),
}))

// Races of the first days of a server, and the farm war.

const always = { min_Day: 0, max_Day: 9999 }
const PLACES = [[1, 1, 3], [2, 3, 2], [4, 10, 1.5], [11, 20, 1], [21, 50, 0.5], [51, 100, 0]] as const
const CLOSING = 1000
/** After a server's first week, races give less. */
const WEEKS = [{ min_Day: 0, max_Day: 7, lower: 0 }, { min_Day: 8, max_Day: 9999, lower: 1 }]
/** By award type: the score for place 20, which a free player nearly reaches in a week, and the awards of the first place. */
const RACES: readonly (readonly [type: number, least: number, ...best: Goods[]])[] = [
  [1, 200, [universalFragment(6), 40], [Box.heroes, 10]],      [2, 500, [universalFragment(6), 40], [I.WISH_BOX_CARD, 50]],
  [3, 150, [Box.gemChoice, 14], [I.MONEY_ITEMID_GOLD, 2000]],     [4, 3000, [universalFragment(5), 60], [I.MONEY_ITEMID_GOLD, 2000]],
  [5, 150, [Box.treasure, 10], [I.MONEY_ITEMID_GOLD, 2000]],    [6, 3000, [1310003, 60], [I.MONEY_ITEMID_GOLD, 2000]],
  [7, 3000, [1311003, 60], [I.MONEY_ITEMID_GOLD, 2000]],         [8, 800, [I.ELF_LEVEL_ITEM_ID, 600], [I.MONEY_ITEMID_GOLD, 2000]],
  [11, 0, [I.MONEY_ITEMID_GOLD, 2000], [I.FARM_COIN_ID, 3000]], [12, 0, [I.MONEY_ITEMID_GOLD, 1500], [I.FARM_COIN_ID, 2000]],
]
const part = (goods: readonly Goods[], place: number) => awards(...goods.map(([id, count]): Goods => [id, Math.max(1, Math.round(count * 0.65 ** place))]))
export const raceAwards: StoredRow<typeof RankAwardTemplateInfo>[] = RACES.flatMap(([type, least, ...best]) => [
  ...(least > 0 ? WEEKS : [{ ...always, lower: 0 }]).flatMap(({ lower, ...days }) =>
    PLACES.map(([min_rank, max_rank, times], place) => ({ type, ...days, min_rank, max_rank, valueLimit: Math.round(least * times), awardList: part(best, place + lower) }))),
  // The farm war's ranking goes on after place 100.
  { type, ...always, min_rank: least > 0 ? CLOSING : 101, max_rank: 9999, valueLimit: 0, awardList: part(best, PLACES.length + 1) },
])
/** Races, whose ranking types start at 30. */
export const races: StoredRow<typeof RankActivityTemplateInfo>[] = [1, 2, 3, 4, 5, 6, 7, 8].map(awardsType => ({ type: 29 + awardsType, awardsType }))
