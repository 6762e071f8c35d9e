import { PropertyId as P } from '#config/properties/propertyId.table'
import { always } from '../battle/kits'
import { passives } from '../battle/passives'
import { Bag, gear } from '../items/item'
import { say } from '../texts'

/** Number of the item and its picture, quality, exclusive hero (0 = none) and the properties that level 1 gives. */
const list: readonly (readonly [number: number, name: string, quality: number, heroId: number, ...props: [property: number, value: number][]])[] = [
  [1, '学徒短杖',   2, 0,   [P.attack, 200]],
  [2, '旅者护符',   2, 0,   [P.hp, 2400]],
  [3, '银月权杖',   3, 0,   [P.attack, 420], [P.hitRate, 200]],
  [4, '磐石图腾',   3, 111, [P.defence, 90], [P.hurtAnti, 200]],
  [5, '晨露圣杯',   4, 142, [P.hp, 5200], [P.beCure, 300]],
  [6, '雷鸣战锤',   4, 0,   [P.attack, 900], [P.critical, 400]],
  [7, '霜语法典',   5, 131, [P.attack, 860], [P.magicAdd, 400]],
  [8, '荆棘之盾',   5, 114, [P.defence, 200], [P.blocking, 400]],
  [9, '风行者之翼', 5, 152, [P.hp, 10500], [P.dodgeRate, 400]],
  [10, '龙息宝珠',   6, 133, [P.attack, 1900], [P.hurtAdd, 600]],
  [11, '星辰罗盘',   6, 137, [P.attack, 1800], [P.finalHurtAdd, 500]],
  [12, '圣树之心',   6, 141, [P.hp, 23000], [P.cureEffect, 800]],
  [13, '不落王冠',   7, 116, [P.defence, 900], [P.hurtAnti, 900], [P.hpRate, 800]],
  [14, '弑神之枪',   7, 127, [P.attack, 4000], [P.breakdown, 900], [P.attackRate, 800]],
  [15, '时之沙漏',   7, 0,   [P.attack, 8200], [P.rapid, 25], [P.attackRate, 1500]],
  [16, '创世之轮',   7, 122, [P.hp, 98000], [P.finalHurtAnti, 800], [P.hpRate, 1500]],
]

/** Number of copies needed in total to reach each level. */
const copies = Array.from({ length: 20 }, (_, below) => (below <= 4 ? (below * (below + 1)) / 2 : 4 * below - 6))
/** The exclusive skill gains a level each time the artifact has gained this many. */
const LEVELS_PER_SKILL = 4
/** From this level on, every artifact also gives a defence rate. */
const BONUS_FROM = 2
/** Factor for the properties of level 1. It grows quickly up to level 5 and more slowly afterwards. */
const growth = (below: number) => 1 + Math.min(below, 4) * 0.5 + Math.max(below - 4, 0) * 0.2
const artifactId = (number: number) => 1401000 + number

/** Skills that exclusive heroes get from their artifacts, in turn. */
const gifts = [passives.ward, passives.zeal, passives.guardian, passives.hunger, passives.stubborn, passives.resolve]
const EXCLUSIVE = 15000
const learnt = (number: number) => gifts[(number - 1) % gifts.length]
for (const [number, name, , heroId] of list)
  if (heroId) always(EXCLUSIVE + number, `${name}·共鸣`, 'star', learnt(number), copies.length / LEVELS_PER_SKILL)

/** The artifacts by level. */
export const artifacts = list.flatMap(([number, , , limit_role_id, ...props]) =>
  copies.map((need_num, below) => ({
    item_id: artifactId(number), level: below + 1, need_num, limit_role_id, skill_list: limit_role_id ? String((EXCLUSIVE + number) * 100 + Math.floor(below / LEVELS_PER_SKILL) + 1) : '', showBook: 1,
    desc: String(say(limit_role_id ? `认主之后，${learnt(number).about}` : '不挑主人的神器，任何英雄穿戴都能获得全部属性。')), skill_title: limit_role_id ? '心意相通' : '通用神器',
    prop_list: [
      ...props.map(([id, value]) => `${id},${Math.round(value * growth(below))}`),
      ...(below + 1 >= BONUS_FROM ? [`${P.defenceRate},${50 * below}`] : []),
    ].join('|'),
  })),
)

export const artifactItems = list.map(([number, name, quality]) =>
  gear(artifactId(number), 21, name, `artifact${number}`, quality, '由英雄穿戴的神器，消耗相同的神器可以升星。', { bag_type: Bag.artifacts }),
)

export const artifactsOf = (quality: number): number[] => artifactItems.filter(item => item.quality === quality).map(({ id }) => id)
