import { PanelId } from '#config/panels/panelId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import type { WardrobeHxTemplateInfo } from '#features/growth/outfit/wardrobeHxTemplateList'
import { EFFECTS, type EffectName } from '../../effects/effects.table'
import { HEROES, MOUNTS, SKINS, WINGS } from '../../figures/cast'
import { ROLE_HEADS, ROLE_ICONS } from '../../figures/paths'
import type { ItemPicture } from '../../sheets/items.table'
import { skinItem } from '../growth/heroes'
import { type ItemRow, item, plain, usedAt } from '../items/item'
import { power } from '../properties'
import { cardOf } from '../rules'

// Looks of the leader: avatars, frames, outfits, wings, bullets and mounts, with their items. Players hold both by their ids, which
// follow from a number in each row, or from the figure.

type Look = StoredRow<typeof RoleShapeTemplateInfo>
export const Kind = { head: 1, frame: 2, outfit: 3, wing: 4, bullet: 5, mount: 6, leader: 7 } as const

/** The effects that show bullets on the screens follow this one. */
const BULLET_ON_SCREEN = 520000

const look = (id: number, type: number, name: string, needItem: string, more: Partial<Look> = {}): Look => ({
  id, type, name, needItem, isShow: true, prop: '', maleShow: '', femaleShow: '', uiShowEffectId: 0, quality: 0,
  ...more,
})

// Avatars and frames. Their pictures are read from the item.

const head = (picture: number | string) => ({ property: `${ROLE_HEADS},${picture}` })
export const TRAVELLER = [1302001, 1302002]
/** Avatars that are activated from the bag, as all frames but the first. Each shows a figure of the leader. */
const HEADS: readonly (readonly [number: number, name: string, quality: number, about: string, figure: number])[] = [
  [1, '春祭少女', 4, '春祭的灯火里，留下的笑脸。', 3022],
  [2, '夜巡游侠', 5, '月色之下，从不迷路。',     3032],
]
const headItem = (number: number) => 1302002 + number
export const Head = { spring: headItem(1), ranger: headItem(2) }
/** Ids of the avatars that come with skins. */
const SKIN_HEADS: Readonly<Record<number, number>> = { 19101: 3151, 19301: 3152, 19501: 3153, 19131: 3154, 19141: 3155, 19151: 3156, 19161: 3157 }
function skinHead(role: number): number {
  if (!SKIN_HEADS[role]) throw new Error(`SKIN_HEADS lacks an id for the avatar of skin ${role}`)
  return SKIN_HEADS[role]
}
const heads: Look[] = [
  look(3001, Kind.head, '旅者', `${TRAVELLER[0]},1,1|${TRAVELLER[1]},1,2`),
  ...HEADS.map(([number, name]) => look(3100 + number, Kind.head, name, `${headItem(number)},1,0`)),
  ...SKINS.map(({ role, name }) => look(skinHead(role), Kind.head, name, `${skinItem(role)},1,0`)),
  ...HEROES.map(({ role, name }) => look(3100 + role, Kind.head, name, `${cardOf(role)},1,0`, { prop: power(10) })),
]

const FRAMES: readonly (readonly [number: number, name: string, quality: number, about: string, attack: number])[] = [
  [1, '旅者之框', 2, '每位冒险者最初的头像框。',   0],
  [2, '青藤之框', 3, '缠绕着常青藤的头像框。',     20],
  [3, '海浪之框', 4, '远航归来的纪念。',           60],
  [4, '星河之框', 5, '镶嵌着星辉的头像框。',       120],
  [5, '荣耀之框', 6, '属于决斗场强者的头像框。',   240],
  [6, '晨曦之框', 7, '传说在黎明时分才能看见。',   480],
]
const FRAME_SHEET = 'headFrames/headFrames'
const frameItem = (number: number) => 1303000 + number
export const Frame = { first: frameItem(1), ivy: frameItem(2), waves: frameItem(3), stars: frameItem(4), glory: frameItem(5), dawn: frameItem(6) }
const frames = FRAMES.map(([number, name, , , attack]) => look(4000 + number, Kind.frame, name, `${frameItem(number)},1,0`, { prop: attack ? power(attack) : '' }))

// Outfits exist for both sexes, with one item for each.

const OUTFITS: [id: number, name: string, quality: number, bySex?: true][] = [
  [3011, '银甲', 4],
  [3021, '春祭', 5, true],
  [3031, '夜巡', 6],
]
export const outfitItem = (outfit: number, female = false) => 1135001 + (outfit - 3011) / 5 + (female ? 1 : 0)
const outfits = OUTFITS.map(([id, name, quality, bySex]) =>
  look(id, Kind.outfit, name, bySex ? `${outfitItem(id)},1,1|${outfitItem(id, true)},1,2` : `${outfitItem(id)},1,0`, {
    quality, maleShow: String(id), femaleShow: String(id + 1),
  }),
)

const BULLETS: readonly (readonly [number: number, name: string, quality: number, effect: EffectName, pic: ItemPicture])[] = [
  [1, '晨星', 3, 'star', 'starFalling'],
  [2, '落叶', 4, 'leaf', 'leafFalling'],
  [3, '烈焰', 5, 'fireball', 'flame'],
  [4, '秘法', 6, 'arcane', 'magicSwirl'],
]
const bulletItem = (number: number) => 1137000 + number
const bullets = BULLETS.map(([number, name, quality, effect]) => {
  const figure = String(EFFECTS[effect].figure)
  return look(5100 + number, Kind.bullet, name, `${bulletItem(number)},1,0`, { quality, maleShow: figure, femaleShow: figure, uiShowEffectId: BULLET_ON_SCREEN + number })
})

// The first mounts and wings are unlocked by stars, the others by their items.

export const ON_LADDER = 3
/** Figures of a kind are counted from a hundred on. */
const climberItem = (items: number, figure: number) => items + (figure % 100)
const worn = (type: number, items: number) => ({ figure, name }: { figure: number; name: string }, i: number) => {
  const show = { maleShow: String(figure), femaleShow: String(figure) }
  const free = i >= ON_LADDER
  return look(figure - 100, type, name, free ? `${climberItem(items, figure)},1,0` : '', { ...show, quality: free ? i + 1 : 0 })
}
const [WING_ITEMS, MOUNT_ITEMS] = [1136000, 1138000]
const wings = WINGS.map(worn(Kind.wing, WING_ITEMS))
const mounts = MOUNTS.map(worn(Kind.mount, MOUNT_ITEMS))
const leader = look(9001, Kind.leader, '旅者', '', { maleShow: '3001', femaleShow: '3002' })

export const looks: readonly Look[] = [...heads, ...frames, ...outfits, ...wings, ...bullets, ...mounts, leader]

// Properties for stars. They are the same for all looks of a kind and quality.

const MOST_STARS = 10
const starred: [kind: number, main: number, ...qualities: number[]][] = [
  [Kind.outfit, P.attack,  4, 5, 6],
  [Kind.bullet, P.attack,  3, 4, 5, 6],
  [Kind.wing,   P.hp,      4, 5, 6],
  [Kind.mount,  P.defence, 4, 5, 6],
]
const unit: Record<number, number> = { [P.attack]: 60, [P.defence]: 12, [P.hp]: 600 }
export const lookStars: StoredRow<typeof WardrobeHxTemplateInfo>[] = starred.flatMap(([type, main, ...qualities]) =>
  qualities.flatMap(quality =>
    Array.from({ length: MOST_STARS }, (_, below) => {
      const star = below + 1
      const grown = (property: number, share: number) => `${property},${Math.round(unit[property] * share * (quality - 2) * star)}`
      const others = [P.attack, P.defence, P.hp].filter(property => property !== main)
      return {
        type, star, quality, needNum: 1,
        fixPropList: [grown(main, 1), ...others.map(property => grown(property, 0.4))].join('|'),
        ratePropList: [P.attack, P.defence, P.hp].map(property => (property === main ? (quality - 2) * 20 * star : quality > 4 ? 10 * star : 0)).join(','),
      }
    }),
  ),
)

/** By item category: where the player activates and wears the look. */
const LOOK_TABS: Readonly<Record<number, number>> = {
  35: PanelId.roleFashionTabView,
  36: PanelId.fantasyWingTabView,
  37: PanelId.roleBulletTabView,
  38: PanelId.fantasyMountTabView,
}

const lookPicture = (id: number, category: number, name: string, figure: number, quality: number, about: string): ItemRow =>
  plain(id, category, name, ROLE_ICONS, String(figure), quality, about, usedAt(LOOK_TABS[category]))

export const lookItems: ItemRow[] = [
  plain(TRAVELLER[0], 4, '旅者头像', ROLE_HEADS, '3001', 2, '最初的头像。', head(3001)),
  plain(TRAVELLER[1], 4, '旅者头像', ROLE_HEADS, '3002', 2, '最初的头像。', head(3002)),
  ...HEADS.map(([number, name, quality, about, figure]) => plain(headItem(number), 4, `${name}头像`, ROLE_HEADS, String(figure), quality, about, { ...head(figure), can_use: true })),
  ...FRAMES.map(([number, name, quality, about], i) => plain(frameItem(number), 5, name, FRAME_SHEET, `item${number}`, quality, about, { property: `1|${FRAME_SHEET},frame${number}`, can_use: i > 0 })),
  ...OUTFITS.flatMap(([id, name, quality, bySex]) => [
    lookPicture(outfitItem(id), 35, bySex ? `男装「${name}」` : `时装「${name}」`, id, quality, `${bySex ? '男主角的' : '换上新的'}衣装，升星可提高全队属性。`),
    ...(bySex ? [lookPicture(outfitItem(id, true), 35, `女装「${name}」`, id + 1, quality, '女主角的衣装，升星可提高全队属性。')] : []),
  ]),
  ...WINGS.slice(ON_LADDER).map(({ figure, name }, i) => lookPicture(climberItem(WING_ITEMS, figure), 36, name, figure, 4 + i, '展开新的羽翼，升星可提高全队属性。')),
  ...BULLETS.map(([number, name, quality, , pic]) => item(bulletItem(number), 37, `弹道「${name}」`, pic, quality, '改变主角射出的光芒，升星可提高全队属性。', usedAt(LOOK_TABS[37]))),
  ...MOUNTS.slice(ON_LADDER).map(({ figure, name }, i) => lookPicture(climberItem(MOUNT_ITEMS, figure), 38, name, figure, 4 + i, '驯服新的坐骑，升星可提高全队属性。')),
]
