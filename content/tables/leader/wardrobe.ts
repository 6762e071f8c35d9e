import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { WardrobeDyTemplateInfo } from '#features/leader/wardrobe/wardrobeDyTemplateList'
import type { WardrobeEquipTemplateInfo } from '#features/leader/wardrobe/wardrobeEquipTemplateList'
import type { WardrobeStarTemplateInfo } from '#features/leader/wardrobe/wardrobeStarTemplateList'
import type { WardrobeSuitTemplateInfo } from '#features/leader/wardrobe/wardrobeSuitTemplateList'
import { MOUNTS, WINGS } from '../../figures/cast'
import type { ItemPicture } from '../../sheets/items.table'
import type { SkillPicture } from '../../sheets/skills.table'
import { Bag, type ItemRow, item } from '../items/item'
import { Kind, ON_LADDER } from './looks'

const { leader: LEADER, mount: MOUNT, wing: WING } = Kind

/** Pills, the fixed one of a kind first. */
export const pills: StoredRow<typeof WardrobeDyTemplateInfo>[] = ([[MOUNT, 1312001, 3], [WING, 1313001, 2]] as const).flatMap(([type, first, unit]) => [
  { type, dyType: 1, itemId: first, useMax: 500, fixPropList: `${P.attack},${10 * unit}|${P.defence},${2 * unit}|${P.hp},${100 * unit}`, ratePropList: '' },
  { type, dyType: 2, itemId: first + 1, useMax: 100, fixPropList: '', ratePropList: '10,10,10' },
])

// Pieces by place: name, picture, property and its value at quality 1.

type Piece = [name: string, pic: ItemPicture, property: number, value: number]
const places: [type: number, bag: number, category: number, names: string[], ...pieces: Piece[]][] = [
  [LEADER, Bag.leader, 71, ['学徒', '游侠', '骑士', '秘银', '龙骨', '圣辉', '星陨', '晨曦'],
    ['战旗', 'banner', P.attack, 40], ['头冠', 'helmetMark', P.defence, 8], ['披风', 'cape', P.hp, 400],
    ['护手', 'gloves', P.attack, 30], ['腰带', 'belt', P.defence, 6], ['肩甲', 'shoulder', P.hp, 300]],
  [MOUNT, Bag.mount, 51, ['粗麻', '皮革', '青铜', '精钢', '秘银', '龙骨', '圣辉', '星陨'],
    ['鞍', 'saddle', P.hp, 350], ['蹄铁', 'horseshoe', P.defence, 7], ['辔头', 'bridle', P.attack, 35], ['肚带', 'stirrup', P.defence, 6]],
  [WING, Bag.wing, 61, ['微风', '晨露', '流云', '霜花', '月华', '虹光', '圣辉', '星陨'],
    ['主羽', 'wingFeathered', P.attack, 38], ['副羽', 'wingAngel', P.hp, 380], ['薄翼', 'wingFairy', P.defence, 7], ['翼骨', 'wingBat', P.attack, 32]],
]

const SUIT_QUALITIES = 8
const pieceId = (type: number, place: number, quality: number) => 1_500_000 + type * 10_000 + place * 100 + quality + 1000

const pieces = places.flatMap(([type, bag, category, names, ...list]) =>
  list.flatMap(([name, pic, propType, value], i) =>
    names.map((grade, below) => ({ type, bag, category: category + i, place: i + 1, quality: below + 1, name: `${grade}${name}`, pic, propType, value })),
  ),
)

/** One piece of a quality for each place. */
export const gearSet = (wearer: number, quality: number): number[] =>
  pieces.filter(piece => piece.type === wearer && piece.quality === quality).map(({ type, place }) => pieceId(type, place, quality))

export const wardrobePieces: StoredRow<typeof WardrobeEquipTemplateInfo>[] = pieces.map(({ type, place, quality, propType, value }) => {
  const base = value * quality * quality
  return {
    itemId: pieceId(type, place, quality), type, place, quality, propType,
    propBaseValueList: [base, Math.ceil(base / 10), Math.ceil(base / 200)].join(','), exp: 10 * 2 ** (quality - 1),
  }
})

const wornBy: Record<number, string> = { [LEADER]: '主角', [MOUNT]: '坐骑', [WING]: '羽翼' }
export const wardrobeItems: ItemRow[] = pieces.map(({ type, bag, category, place, quality, name, pic }) =>
  item(pieceId(type, place, quality), category, name, pic, quality, `${wornBy[type]}的装备，多余的可作为强化材料。`, { bag_type: bag }),
)

/** Stars of the mount and the wing. Every ten stars give another look. */
const LADDER = [[MOUNT, MOUNTS, 1310001, P.defence], [WING, WINGS, 1311001, P.hp]] as const
export const wardrobeStars: StoredRow<typeof WardrobeStarTemplateInfo>[] = LADDER.flatMap(([type, figures, material]) =>
  Array.from({ length: ON_LADDER * 10 + 1 }, (_, star) => {
    const stage = Math.min(Math.floor(star / 10), ON_LADDER - 1)
    const grown = star * (1 + stage)
    return {
      type, star, wardrobeTempId: figures[stage].figure - 100,
      propList: `${P.attack},${20 + 30 * grown}|${P.defence},${4 + 6 * grown}|${P.hp},${200 + 300 * grown}`,
      // Each stage needs a higher grade of the material.
      needList: star ? `${material + stage},${3 + (star % 10) * 2}` : '',
    }
  }),
)

/** Pictures of the suit skills of leader, mount and wing, by quality. */
const suitMarks: SkillPicture[][] = [
  ['slash', 'wall', 'warCry', 'swordSpin', 'holyShield', 'lion', 'swordRain', 'holyLight'],
  ['speed', 'charge', 'stoneSkin', 'wolf', 'quake', 'thunder', 'rage', 'dragon'],
  ['wind', 'butterfly', 'tornado', 'snow', 'moon', 'fairy', 'star', 'phoenix'],
]
export const wardrobeSuits: StoredRow<typeof WardrobeSuitTemplateInfo>[] = [LEADER, MOUNT, WING].flatMap((type, i) =>
  Array.from({ length: SUIT_QUALITIES }, (_, below) => ({
    type, quality: below + 1, ratePropList: [100, 80, 120].map(rate => rate * (below + 1)).join(','), skillId: `skills/skills,${suitMarks[i][below]}`,
  })),
)

/** Experience of a place: for its first level, and how much more each further one takes. */
const [FIRST_LEVEL, MORE_PER_LEVEL, LEVELS] = [100, 50, 100]
/** Materials of a grade that make one of the next. */
export const MERGED_MATERIALS = 5
const row = (...cells: number[]) => cells.join(',')
/** Values for the define table that depend on these pieces. */
export const wardrobeDefines = {
  Mount_UpExp_Data: [LEADER, MOUNT, WING].map(type => row(type, FIRST_LEVEL, MORE_PER_LEVEL, LEVELS)).join('|'),
  Mount_MaxTotalExp: [LEADER, MOUNT, WING].map(type => row(type, LEVELS * FIRST_LEVEL + (MORE_PER_LEVEL * LEVELS * (LEVELS - 1)) / 2)).join('|'),
  Mount_Compose_Data: LADDER.flatMap(([, , material]) => [row(material, material + 1, MERGED_MATERIALS), row(material + 1, material + 2, MERGED_MATERIALS)]).join('|'),
  Leader_Equip_Property_Add: row(LEADER, 12000, 14500, 17500, 21000, 25000),
}
