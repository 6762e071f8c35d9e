/*
 * Turns two short lists of hero ids into the rows of resonances and bonds. Resonances take their
 * id from the position in the list, while bonds carry a fixed one. The number of heroes in a bond
 * also decides its bonus and the layout of its figures.
 */
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { FetterSystemTemplateInfo } from '#features/growth/bonds/fetterSystemTemplateList'
import type { GongMingTemplateInfo } from '#features/growth/resonance/gongMingTemplateList'

/** Two heroes who resonate: main, vice. */
const PAIRS: [name: string, main: number, vice: number][] = [
  ['破晓双星', 122, 101], ['霜雪之约', 137, 114], ['赤与黑', 133, 163], ['林间小径', 153, 142],
  ['潮汐与锚', 126, 113],   ['星月同辉', 131, 136], ['刀与风', 124, 161], ['黄金时代', 116, 121],
]
/**
 * Ids are positions counted from 1, so a new pair belongs at the end; in the middle it would
 * renumber all pairs after it.
 */
export const resonances: StoredRow<typeof GongMingTemplateInfo>[] = PAIRS.map(([name, mainRoleId, viceRoleId], i) => ({
  id: i + 1, mainRoleId, viceRoleId, name, propPer: '150,100',
}))

/** Bonds between heroes. Their levels are saved by id. */
const BONDS: readonly (readonly [id: number, name: string, land: string, ...heroes: number[]])[] = [
  [1, '启程之日', 'spring', 101, 151],
  [2, '海上兄弟', 'dusk', 113, 164],
  [3, '雪国来信', 'snow', 114, 125, 132],
  [4, '魔法学院', 'night', 131, 134, 136],
  [5, '沙漠商队', 'autumn', 121, 155],
  [6, '林中茶会', 'spring', 135, 142, 146, 153],
  [7, '暗夜之约', 'night', 127, 162, 163],
  [8, '光之誓言', 'dusk', 116, 122, 141],
  [9, '动物伙伴', 'autumn', 145, 154, 165],
  [10, '铁匠铺的伙计', 'dusk', 112, 117, 156],
  [11, '远征小队', 'spring', 111, 133, 151, 142, 101],
]
/** Positions of a bond's figures, by number of figures; `FetterSysHeroOffsetPos` is added. Later figures are in front. */
const STANDS: Record<number, string[]> = {
  2: ['235,800', '485,800'],
  3: ['150,770', '570,770', '360,825'],
  4: ['115,735', '605,735', '265,830', '455,830'],
  5: ['235,690', '485,690', '115,810', '605,810', '360,835'],
}

/**
 * `STANDS` covers two to five heroes, and any other number would fail at the lookup. Bonuses grow
 * with the company: two heroes give 60 attack and 600 hp, four give 120 and 1200. The order of the
 * heroes picks their positions, so it also decides who stands in front.
 */
export const bonds: StoredRow<typeof FetterSystemTemplateInfo>[] = BONDS.map(([id, name, land, ...heroes]) => ({
  id, name, maxLevel: 10, roleIds: heroes.join('|'), headRoleIds: heroes.join('|'),
  levelUpPropStr: `${P.attack},${30 * heroes.length}|${P.hp},${300 * heroes.length}`,
  headPath: heroes.map(role => `bond/head${role}.png`).join('|'),
  roleShowStr: heroes.map((role, place) => `${STANDS[heroes.length][place]},bond/role${role}.png`).join('|'),
  bgPath: `bond/${land}.jpg`,
}))
