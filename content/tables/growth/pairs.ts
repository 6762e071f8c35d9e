import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { FetterSystemTemplateInfo } from '#features/growth/bonds/fetterSystemTemplateList'
import type { GongMingTemplateInfo } from '#features/growth/resonance/gongMingTemplateList'

/** Two heroes who resonate: main, vice. */
const PAIRS: [name: string, main: number, vice: number][] = [
  ['破晓双星', 122, 101], ['霜雪之约', 137, 114], ['赤与黑', 133, 163], ['林间小径', 153, 142],
  ['潮汐与锚', 126, 113],   ['星月同辉', 131, 136], ['刀与风', 124, 161], ['黄金时代', 116, 121],
]
export const resonances: StoredRow<typeof GongMingTemplateInfo>[] = PAIRS.map(([name, mainRoleId, viceRoleId], i) => ({
  id: i + 1, mainRoleId, viceRoleId, name, propPer: '150,100',
}))

/** Heroes with a story in common. */
const BONDS: [name: string, ...heroes: number[]][] = [
  ['启程之日', 101, 151],
  ['海上兄弟', 113, 164],
  ['雪国来信', 114, 125, 132],
  ['魔法学院', 131, 134, 136],
  ['沙漠商队', 121, 155],
  ['林中茶会', 135, 142, 146, 153],
  ['暗夜之约', 127, 162, 163],
  ['光之誓言', 116, 122, 141],
  ['动物伙伴', 145, 154, 165],
  ['铁匠铺的伙计', 112, 117, 156],
]
/** Where the figures of a bond stand on its page, by their number. */
const STANDS: Record<number, string[]> = { 2: ['230,520', '490,520'], 3: ['180,540', '360,500', '540,540'], 4: ['140,540', '290,500', '440,500', '590,540'] }

export const bonds: StoredRow<typeof FetterSystemTemplateInfo>[] = BONDS.map(([name, ...heroes], i) => ({
  id: i + 1, name, maxLevel: 10, roleIds: heroes.join('|'), headRoleIds: heroes.join('|'),
  levelUpPropStr: `${P.attack},${30 * heroes.length}|${P.hp},${300 * heroes.length}`,
  headPath: heroes.map(role => `bond/head${role}.png`).join('|'),
  roleShowStr: heroes.map((role, place) => `${STANDS[heroes.length][place]},bond/role${role}.png`).join('|'),
  bgPath: `bond/bg${(i % 4) + 1}.jpg`,
}))
