import { PropertyId as P } from '#config/properties/propertyId.table'
import { always } from '../battle/kits'
import { passives } from '../battle/passives'
import { Bag, gear } from '../items/item'
import { say } from '../texts'

/** Quality, exclusive hero (0 = none) and the properties that level 1 gives. */
const list: [name: string, quality: number, heroId: number, ...props: [property: number, value: number][]][] = [
  ['学徒短杖',   2, 0,   [P.attack, 200]],
  ['旅者护符',   2, 0,   [P.hp, 2400]],
  ['银月权杖',   3, 0,   [P.attack, 420], [P.hitRate, 200]],
  ['磐石图腾',   3, 111, [P.defence, 90], [P.hurtAnti, 200]],
  ['晨露圣杯',   4, 142, [P.hp, 5200], [P.beCure, 300]],
  ['雷鸣战锤',   4, 0,   [P.attack, 900], [P.critical, 400]],
  ['霜语法典',   5, 131, [P.attack, 860], [P.magicAdd, 400]],
  ['荆棘之盾',   5, 114, [P.defence, 200], [P.blocking, 400]],
  ['风行者之翼', 5, 152, [P.hp, 10500], [P.dodgeRate, 400]],
  ['龙息宝珠',   6, 133, [P.attack, 1900], [P.hurtAdd, 600]],
  ['星辰罗盘',   6, 137, [P.attack, 1800], [P.criticalAdd, 1000]],
  ['圣树之心',   6, 141, [P.hp, 23000], [P.cureEffect, 800]],
  ['不落王冠',   7, 116, [P.defence, 900], [P.hurtAnti, 900], [P.hpRate, 800]],
  ['弑神之枪',   7, 127, [P.attack, 4000], [P.breakdown, 900], [P.attackRate, 800]],
  ['时之沙漏',   7, 0,   [P.attack, 8200], [P.rapid, 120], [P.attackRate, 1500]],
  ['创世之轮',   7, 122, [P.hp, 98000], [P.finalHurtAnti, 800], [P.hpRate, 1500]],
]

/** Number of copies needed in total to reach each level. */
const copies = Array.from({ length: 20 }, (_, below) => (below <= 4 ? (below * (below + 1)) / 2 : 4 * below - 6))
/** The exclusive skill gains a level each time the artifact has gained this many. */
const LEVELS_PER_SKILL = 4
/** From this level on, every artifact also gives a defence rate. */
const BONUS_FROM = 2
/** Factor for the properties of level 1. It grows quickly up to level 5 and more slowly afterwards. */
const growth = (below: number) => 1 + Math.min(below, 4) * 0.5 + Math.max(below - 4, 0) * 0.2
const artifactId = (place: number) => 1401001 + place

/** Skills that exclusive heroes get from their artifacts, in turn. */
const gifts = [passives.ward, passives.zeal, passives.guardian, passives.hunger, passives.stubborn, passives.resolve]
const EXCLUSIVE = 15001
const learnt = (place: number) => gifts[place % gifts.length]
list.forEach(([name, , heroId], place) => {
  if (heroId) always(EXCLUSIVE + place, `${name}·共鸣`, 'star', learnt(place), copies.length / LEVELS_PER_SKILL)
})

/** The artifacts by level. */
export const artifacts = list.flatMap(([, , limit_role_id, ...props], place) =>
  copies.map((need_num, below) => ({
    item_id: artifactId(place), level: below + 1, need_num, limit_role_id, skill_list: limit_role_id ? String((EXCLUSIVE + place) * 100 + Math.floor(below / LEVELS_PER_SKILL) + 1) : '', showBook: 1,
    desc: String(say(limit_role_id ? `认主之后，${learnt(place).about}` : '不挑主人的神器，任何英雄穿戴都能获得全部属性。')), skill_title: limit_role_id ? '心意相通' : '通用神器',
    prop_list: [
      ...props.map(([id, value]) => `${id},${Math.round(value * growth(below))}`),
      ...(below + 1 >= BONUS_FROM ? [`${P.defenceRate},${50 * below}`] : []),
    ].join('|'),
  })),
)

export const artifactItems = list.map(([name, quality], place) =>
  gear(artifactId(place), 21, name, `artifact${place + 1}`, quality, '由英雄穿戴的神器，消耗相同的神器可以升星。', { bag_type: Bag.artifacts }),
)

export const artifactsOf = (quality: number): number[] => artifactItems.filter(one => one.quality === quality).map(one => one.id)
