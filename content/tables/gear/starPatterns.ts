import { PropertyId as P } from '#config/properties/propertyId.table'
import { trait } from '../battle/designs'
import { always } from '../battle/kits'
import { propertyName } from '../defines/properties.table'
import { Bag, plain } from '../items/item'
import { sayAs } from '../texts'

const ANYBODY = 999

/** By quality: what a star adds to the total level, highest star, and the wearers allowed at the first and the highest star. */
const grades: Record<number, [factor: number, stars: number, wearers: number, lastWearers: number]> = {
  3: [2, 25, ANYBODY, ANYBODY],
  4: [4, 10, ANYBODY, ANYBODY],
  5: [8, 10, 3, ANYBODY],
  6: [15, 8, 2, 5],
  7: [28, 8, 1, 3],
  8: [50, 10, 1, 2],
}

/** The number tells its item and its sign among its kind. */
type Pattern = [number: number, name: string, quality: number, property: number, value: number]
/** Kinds of patterns, each with a second property and its value for a star. */
const kinds: [name: string, second: [property: number, unit: number], patterns: Pattern[]][] = [
  ['攻击星纹', [P.hp, 120], [
    [1, '白羊座', 3, P.attack, 80], [2, '金牛座', 4, P.attack, 160],
    [3, '狮子座', 5, P.critical, 150], [4, '天蝎座', 5, P.criticalAdd, 285],
    [5, '射手座', 6, P.hurtAdd, 200], [6, '猎户座', 6, P.breakdown, 220],
    [7, '天龙座', 7, P.attackRate, 300], [8, '北斗星', 8, P.finalHurtAdd, 260],
  ]],
  ['守护星纹', [P.hp, 150], [
    [1, '巨蟹座', 3, P.defence, 16], [2, '摩羯座', 4, P.defence, 32],
    [3, '巨蛇座', 5, P.blocking, 160], [4, '仙王座', 5, P.criticalAnti, 150],
    [5, '大熊座', 6, P.hurtAnti, 200], [6, '英仙座', 6, P.physicAnti, 220],
    [7, '御夫座', 7, P.defenceRate, 300], [8, '南十字', 8, P.finalHurtAnti, 260],
  ]],
  ['祝福星纹', [P.attack, 12], [
    [1, '双鱼座', 3, P.hp, 900], [2, '水瓶座', 4, P.hp, 1800],
    [3, '天秤座', 5, P.dodgeRate, 150], [4, '双子座', 5, P.beCure, 300],
    [5, '处女座', 6, P.cureEffect, 320], [6, '天琴座', 6, P.suckBloodLv, 260],
    [7, '天鹅座', 7, P.hpRate, 300], [8, '凤凰座', 8, P.rapid, 7],
  ]],
]
/** Properties that are no percentages. */
const FLAT: readonly number[] = [P.attack, P.defence, P.hp, P.rapid]

const pieceOf = (type: number) => 1404000 + type

const typeOf = (kind: number, number: number) => kind * 20 + number
const types = kinds.flatMap(([kind, second, patterns], k) =>
  patterns.map(([number, name, quality, property, value], i) => (
    { type: typeOf(k, number), group: k * 3 + Math.floor(i / 3) + 1, kind, second, name, quality, property, label: propertyName(property), value })),
)

/** The skill of a pattern at a star. The text of its description has the same number. */
const skillOf = (type: number, star: number) => (13000 + type) * 100 + star
for (const { type, name, quality, property, value, label } of types) {
  const about = `${name}的星辉使佩戴者在战斗中更加强大`
  // At most as much as the pattern itself gives.
  const gain = (star: number) => Math.min(value, (quality - 2) * 10) * star
  const shown = (star: number) => (FLAT.includes(property) ? `${gain(star)}点` : `${gain(star) / 100}%`)
  always(13000 + type, `${name}之辉`, 'star', trait(about, level => `${property},${gain(level)}`), grades[quality][1])
  for (let star = 1; star <= grades[quality][1]; star++)
    sayAs(skillOf(type, star), `${name}之辉：战斗中${label}提升${shown(star)}。`)
}

function wearersAt(quality: number, star: number): number {
  const [, stars, first, last] = grades[quality]
  if (last === ANYBODY) return star < stars ? first : last
  return first + Math.floor(((last - first) * star) / stars)
}

export const starPatterns = types.flatMap(({ type, group, quality, property, value, second: [other, unit] }) =>
  Array.from({ length: grades[quality][1] }, (_, below) => ({
    id: type * 30 + below, type, star: below + 1, quality, group, dress_total: wearersAt(quality, below + 1),
    need_piece: `${pieceOf(type)},${(below + 1) * (quality - 2)}`,
    props: `${property},${value * (below + 1)}|${other},${unit * (quality - 2) * (below + 1)}`,
    skills: String(skillOf(type, below + 1)),
  })),
)

export const starPatternItems = types.map(({ type, kind, name, quality, label }) =>
  plain(pieceOf(type), 22, name, 'starPatterns/starPatterns', `pattern${type}`, quality, `${kind}，提升${label}。`, { bag_type: Bag.starPatterns }),
)

const rows = (cells: (number | string)[][]) => cells.map(row => row.join(',')).join('|')

/** Values for the define table that depend on these patterns. */
export const starPatternDefines = {
  StarPattern_LevelFactor: rows(Object.entries(grades).map(([quality, [factor, stars]]) => [quality, factor, stars])),
  StarPattern_MaxSysLevel: types.reduce((sum, { quality }) => sum + grades[quality][0] * grades[quality][1], 0),
  StarPatternType: rows(kinds.map(([, , patterns], k) => [k + 1, ...patterns.map(([number]) => pieceOf(typeOf(k, number)))])),
}
