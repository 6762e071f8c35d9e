/*
 * Builds 32 pieces of equipment from four places and eight materials, and one suit for each
 * equipment stage from 0 on. A suit's `quality` holds that stage, not the quality of a piece.
 */
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { GearPicture } from '../../sheets/items.table'
import { LAST_EQUIPMENT_STAGE } from '../growth/levels'

/**
 * The position gives the quality from 1, so a new material in the middle would shift the names and
 * icons after it.
 */
const materials = ['粗铁', '精钢', '秘银', '符文', '龙骨', '炽炎', '圣辉', '星陨']
const places: [name: string, property: number, shape: string][] = [
  ['长剑', P.attack, 'weapon'],
  ['头盔', P.defence, 'helmet'],
  ['铠甲', P.hp, 'armor'],
  ['战靴', P.hp, 'boots'],
]

/** Equipment of every place and quality. */
export const equipment = places.flatMap(([name, prop_type, shape], i) =>
  materials.map((material, below) => ({
    place: i + 1, quality: below + 1, prop_type, name: material + name,
    sheet: 'gear/gear', icon: `${shape}${below + 1}` as GearPicture,
  })),
)

/** Suits depend on the equipment stage to which a level belongs. */
export const suits = Array.from({ length: LAST_EQUIPMENT_STAGE + 1 }, (_, stage) => ({
  quality: stage,
  numMap: [
    { num: 2, propStr: `${P.attack},${100 * (stage + 1)}` },
    { num: 3, propStr: `${P.defence},${20 * (stage + 1)}` },
    { num: 4, propStr: `${P.hp},${1500 * (stage + 1)}|${P.attackRate},${50 * (stage + 1)}` },
  ],
}))
