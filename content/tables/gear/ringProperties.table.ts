/*
 * Builds the table of random ring properties, one row for each of the twelve kinds in each of
 * eight grades. Values grow linearly with quality.
 */
import { PropertyId as P } from '#config/properties/propertyId.table'
import { RingPropertyTemplateInfo } from '#features/gear/ring/ringPropertyTemplateList'
import { table } from '../sample'

/** Random properties of rings, with their values at quality 1. */
const kinds: [name: string, property: number, value: number][] = [
  ['锋芒', P.attackRate, 40],
  ['坚壁', P.defenceRate, 40],
  ['活力', P.hpRate, 40],
  ['致命', P.critical, 50],
  ['残暴', P.criticalAdd, 100],
  ['精准', P.hitRate, 50],
  ['轻灵', P.dodgeRate, 50],
  ['狂怒', P.hurtAdd, 45],
  ['镇定', P.hurtAnti, 45],
  ['嗜血', P.suckBloodLv, 40],
  ['破击', P.breakdown, 50],
  ['格挡', P.blocking, 50],
]
const grades = ['普通', '优秀', '稀有', '史诗', '传说', '神话', '至尊', '永恒']

/**
 * The id is quality times 100 plus the place in `kinds`, so the order there matters. The fourth
 * kind at quality 3 has id 304 and value 150.
 */
export default table(
  RingPropertyTemplateInfo,
  grades.flatMap((grade, below) =>
    kinds.map(([name, prop_type, value], i) => ({
      id: (below + 1) * 100 + i + 1, quality: below + 1, prop_type,
      prop_value: value * (below + 1), propName: `${grade}·${name}`,
    })),
  ),
)
