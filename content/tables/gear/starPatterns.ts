import { PropertyId as P } from '#config/properties/propertyId.table'
import type { ItemPicture } from '../../sheets/items.table'
import { trait } from '../battle/designs'
import { always } from '../battle/kits'
import { Bag, item } from '../items/item'
import { sayAs } from '../texts'

/** By quality: share of the total level per star, highest star, heroes that may wear it. */
const grades: Record<number, [factor: number, stars: number, wearers: number]> = {
  3: [2, 5, 999],
  4: [4, 5, 999],
  5: [8, 6, 5],
  6: [15, 8, 3],
  7: [28, 8, 2],
  8: [50, 10, 1],
}

/** Kinds that the collection groups by: attack, guard, blessing. */
const kinds: [pic: ItemPicture, patterns: [name: string, quality: number, property: number, value: number][]][] = [
  ['runeFire', [
    ['白羊座', 3, P.attack, 80],       ['金牛座', 4, P.attack, 160],      ['狮子座', 5, P.critical, 150],  ['天蝎座', 5, P.criticalAdd, 300],
    ['射手座', 6, P.hurtAdd, 200],     ['猎户座', 6, P.breakdown, 220],   ['天龙座', 7, P.attackRate, 300], ['北斗星', 8, P.finalHurtAdd, 260],
  ]],
  ['runeStone', [
    ['巨蟹座', 3, P.defence, 16],      ['摩羯座', 4, P.defence, 32],      ['巨蛇座', 5, P.blocking, 160],  ['仙王座', 5, P.criticalAnti, 150],
    ['大熊座', 6, P.hurtAnti, 200],    ['英仙座', 6, P.physicAnti, 220],  ['御夫座', 7, P.defenceRate, 300], ['南十字', 8, P.finalHurtAnti, 260],
  ]],
  ['starDust', [
    ['双鱼座', 3, P.hp, 900],          ['水瓶座', 4, P.hp, 1800],         ['天秤座', 5, P.dodgeRate, 150], ['双子座', 5, P.beCure, 300],
    ['处女座', 6, P.cureEffect, 320],  ['天琴座', 6, P.noControlRate, 260], ['天鹅座', 7, P.hpRate, 300],  ['凤凰座', 8, P.rapid, 30],
  ]],
]

const pieceOf = (type: number) => 1404000 + type

const types = kinds.flatMap(([pic, patterns], k) =>
  patterns.map(([name, quality, property, value], i) => ({ type: k * 20 + i + 1, group: k * 3 + Math.floor(i / 3) + 1, pic, name, quality, property, value })),
)

/** The skill of a pattern at a star; the text that describes it has the same number. */
const skillOf = (type: number, star: number) => (13000 + type) * 100 + star
for (const { type, name, quality, property } of types) {
  const about = `${name}的星辉使佩戴者在战斗中更加强大`
  always(13000 + type, `${name}之辉`, 'star', trait(about, level => `${property},${(quality - 2) * 10 * level}`), grades[quality][1])
  for (let star = 1; star <= grades[quality][1]; star++) sayAs(skillOf(type, star), `${about}（${star}星）。`)
}

export const starPatterns = types.flatMap(({ type, group, quality, property, value }) =>
  Array.from({ length: grades[quality][1] }, (_, below) => ({
    id: type * 20 + below, type, star: below + 1, quality, group, dress_total: grades[quality][2],
    need_piece: `${pieceOf(type)},${(below + 1) * (quality - 2)}`,
    props: `${property},${value * (below + 1)}`,
    skills: String(skillOf(type, below + 1)),
  })),
)

export const starPatternItems = types.map(({ type, pic, name, quality }) =>
  item(pieceOf(type), 22, `${name}碎片`, pic, quality, '用于激活和提升对应的星纹。', { bag_type: Bag.starPatterns }),
)

const rows = (cells: (number | string)[][]) => cells.map(row => row.join(',')).join('|')

/** What the define table must say for these patterns. */
export const starPatternDefines = {
  StarPattern_LevelFactor: rows(Object.entries(grades).map(([quality, [factor, stars]]) => [quality, factor, stars])),
  StarPatternType: rows(kinds.map(([, patterns], k) => [k + 1, ...patterns.map((_, i) => pieceOf(k * 20 + i + 1))])),
}
