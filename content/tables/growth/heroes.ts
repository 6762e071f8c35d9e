import type { RoleStarUpTemplateInfo } from '#config/heroes/roleStarUpTemplateList'
import type { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { ItemId as I } from '#config/items/itemId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { FashionTemplateInfo } from '#features/heroes/fashion/fashionTemplateList'
import type { HandBookTemplateInfo } from '#features/heroes/handBook/handBookTemplateList'
import { SKINS } from '../../figures/cast'
import { ROLE_CARDS, ROLE_ICONS } from '../../figures/paths'
import { awards, type Goods } from '../awards'
import { Bag, type ItemRow, plain } from '../items/item'
import { power } from '../properties'

const MOST_STARS = 15
/** Fragments of the step from so many stars to the next. */
export const heroStars: StoredRow<typeof RoleStarUpTemplateInfo>[] = Array.from({ length: MOST_STARS + 1 }, (_, star) => ({
  id: star,
  needFragment: star < MOST_STARS ? [10, 20, 30, 50, 80][Math.min(star, 4)] + Math.max(0, star - 4) * 20 : 0,
  propPer: star < 5 ? 11500 : 11000,
  propFix: `${P.attack},${20 * (star + 1)}|${P.defence},${4 * (star + 1)}|${P.hp},${200 * (star + 1)}`,
}))

// Stages. One cap holds for all levels in the end; a stage's own cap asks for the next stage.

const [LEADER, HERO, EQUIPMENT, AWAKENING] = [1, 2, 3, 4]
export const HIGHEST_LEVEL = 390
const rows = <T>(count: number, make: (stage: number) => T) => Array.from({ length: count }, (_, stage) => make(stage))

const leaderStages = (type: number, cap: (stage: number) => number, stones: (stage: number) => number) => (stage: number) => ({
  ...{ type, stage, maxLevel: cap(stage), needStageStone: stones(stage), roleFight: 0, equipQuality: 0 },
  lead_property: `${P.leaderHurt},${(stage + 1) * 60}`,
  role_property: stage ? power(stage * 40) : '0',
})
const byTwenty = (stage: number) => (stage + 1) * 20
const stones = (stage: number) => 10 + stage * stage * 15

export const stages: StoredRow<typeof StageTemplateInfo>[] = [
  ...rows(20, leaderStages(LEADER, byTwenty, stage => stones(stage) * 2)),
  ...rows(20, stage => ({
    ...{ type: HERO, stage, maxLevel: byTwenty(stage), needStageStone: stones(stage), equipQuality: 0 },
    ...{ lead_property: '', role_property: '0', roleFight: 120 * stage * (stage + 1) },
  })),
  ...rows(40, stage => ({
    ...{ type: EQUIPMENT, stage, maxLevel: (stage + 1) * 10, needStageStone: 100 + stage * 60, roleFight: 0 },
    ...{ lead_property: '', role_property: '0', equipQuality: Math.floor(stage / 5) + 1 },
  })),
  ...rows(11, leaderStages(AWAKENING, stage => 300 + stage * 10, stage => 8000 + stage * 2000)),
]

// Scores of the collection. The last mark of a track is its end and is never paid.

const track = (type: number, marks: number, reward: (mark: number) => Goods[]): StoredRow<typeof HandBookTemplateInfo>[] =>
  Array.from({ length: marks + 1 }, (_, i) => ({
    ...{ type, index: i + 1, point: i < 5 ? (i + 1) * 20 : 100 + (i - 4) * 50 },
    awardList: i < marks ? awards(...reward(i + 1)) : '',
  }))
export const collectionMarks = [
  ...track(1, 40, mark => [[I.MONEY_ITEMID_GOLD, 50 + mark * 5], [I.WISH_BOX_CARD, 1 + Math.floor(mark / 5)]]),
  ...track(2, 20, mark => [[I.MONEY_ITEMID_GOLD, 50 + mark * 5], [I.GLODEGG_TEMPLATE_ID, 1]]),
  ...track(3, 5, mark => [[I.MONEY_ITEMID_GOLD, 100 * mark]]),
]

// Other clothes of heroes.

const skinItem = (role: number) => 1100000 + (role % 1000)
export const skins: StoredRow<typeof FashionTemplateInfo>[] = SKINS.map(({ role, hero, quality }) => ({
  ...{ id: role, roleId: hero, ssType: quality > 5 ? 1 : 2, need_item: `${skinItem(role)},1`, isShow: true, picPath: ROLE_CARDS },
  property: `${P.attackRate},${quality * 60}|${P.defenceRate},${quality * 60}|${P.hpRate},${quality * 60}`,
}))
export const skinItems: ItemRow[] = SKINS.map(({ role, hero, name, quality }) =>
  plain(skinItem(role), 100, name, ROLE_ICONS, String(role), quality, `为英雄换上「${name.split('·')[1]}」，并提高其属性。`, {
    ...{ can_use: true, bag_type: Bag.gifts, property: `${ROLE_ICONS},${role}|${hero},${role}` },
  }),
)
