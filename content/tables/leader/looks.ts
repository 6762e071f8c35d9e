import { PanelId } from '#config/panels/panelId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import type { WardrobeHxTemplateInfo } from '#features/growth/outfit/wardrobeHxTemplateList'
import { EFFECTS, type EffectName } from '../../effects/effects.table'
import { HEROES, LEADERS, MOUNTS, SKINS, WINGS } from '../../figures/cast'
import { ROLE_HEADS, ROLE_ICONS } from '../../figures/paths'
import { skinItem } from '../growth/heroes'
import { cardOf } from '../items/heroes'
import { type ItemRow, item, plain, usedAt } from '../items/item'
import { power } from '../properties'

// Looks of the leader: avatars, frames, outfits, wings, bullets and mounts, with their items.

type Look = StoredRow<typeof RoleShapeTemplateInfo>
export const Kind = { head: 1, frame: 2, outfit: 3, wing: 4, bullet: 5, mount: 6, leader: 7 } as const

/** The effect that shows the first bullet on the screens. The next bullets have the next ids. */
const BULLET_ON_SCREEN = 520001

const look = (id: number, type: number, name: string, needItem: string, more: Partial<Look> = {}): Look => ({
  id, type, name, needItem, isShow: true, prop: '', maleShow: '', femaleShow: '', uiShowEffectId: 0, quality: 0,
  ...more,
})

// Avatars and frames. Their pictures are read from the item.

const head = (picture: number | string) => ({ property: `${ROLE_HEADS},${picture}` })
export const TRAVELLER = [1302001, 1302002]
/** Avatars that are activated from the bag, as all frames but the first. Each shows a figure of the leader. */
const HEADS: [name: string, quality: number, about: string, figure: number][] = [
  ['春祭少女', 4, '春祭的灯火里，留下的笑脸。', 3022],
  ['夜巡游侠', 5, '月色之下，从不迷路。',     3032],
]
const headItem = (i: number) => 1302003 + i
export const Head = { spring: headItem(0), ranger: headItem(1) }
const heads: Look[] = [
  look(3001, Kind.head, '旅者', `${TRAVELLER[0]},1,1|${TRAVELLER[1]},1,2`),
  ...HEADS.map(([name], i) => look(3101 + i, Kind.head, name, `${headItem(i)},1,0`)),
  ...SKINS.map(({ role, name }, i) => look(3151 + i, Kind.head, name, `${skinItem(role)},1,0`)),
  ...HEROES.map(({ role, name }) => look(3100 + role, Kind.head, name, `${cardOf(role)},1,0`, { prop: power(10) })),
]

const FRAMES: [name: string, quality: number, about: string, attack: number][] = [
  ['旅者之框', 2, '每位冒险者最初的头像框。',   0],
  ['青藤之框', 3, '缠绕着常青藤的头像框。',     20],
  ['海浪之框', 4, '远航归来的纪念。',           60],
  ['星河之框', 5, '镶嵌着星辉的头像框。',       120],
  ['荣耀之框', 6, '属于决斗场强者的头像框。',   240],
  ['晨曦之框', 7, '传说在黎明时分才能看见。',   480],
]
const FRAME_SHEET = 'headFrames/headFrames'
const frameItem = (i: number) => 1303001 + i
/** Items of the frames, in the order of the list above. */
export const Frame = { first: frameItem(0), ivy: frameItem(1), waves: frameItem(2), stars: frameItem(3), glory: frameItem(4), dawn: frameItem(5) }
const frames = FRAMES.map(([name, , , attack], i) => look(4001 + i, Kind.frame, name, `${frameItem(i)},1,0`, { prop: attack ? power(attack) : '' }))

// Outfits exist for both sexes, with one item for each.

export const outfitItem = (i: number, female = false) => 1135001 + i * 2 + (female ? 1 : 0)
const OUTFITS: [id: number, name: string, quality: number, bySex?: true][] = [
  [3011, '银甲', 4],
  [3021, '春祭', 5, true],
  [3031, '夜巡', 6],
]
const outfits = OUTFITS.map(([id, name, quality, bySex], i) =>
  look(id, Kind.outfit, name, bySex ? `${outfitItem(i)},1,1|${outfitItem(i, true)},1,2` : `${outfitItem(i)},1,0`, {
    quality, maleShow: String(id), femaleShow: String(id + 1),
  }),
)

const BULLETS: [name: string, quality: number, effect: EffectName][] = [
  ['晨星', 3, 'star'],
  ['落叶', 4, 'leaf'],
  ['烈焰', 5, 'fireball'],
  ['秘法', 6, 'arcane'],
]
const bulletItem = (i: number) => 1137001 + i
const bullets = BULLETS.map(([name, quality, effect], i) => {
  const figure = String(EFFECTS[effect].figure)
  return look(5101 + i, Kind.bullet, name, `${bulletItem(i)},1,0`, { quality, maleShow: figure, femaleShow: figure, uiShowEffectId: BULLET_ON_SCREEN + i })
})

// The first mounts and wings are unlocked by stars, the others by their items.

export const ON_LADDER = 3
const worn = (type: number, items: number) => (one: { figure: number; name: string }, i: number) => {
  const show = { maleShow: String(one.figure), femaleShow: String(one.figure) }
  const free = i >= ON_LADDER
  return look(one.figure - 100, type, one.name, free ? `${items + i},1,0` : '', { ...show, quality: free ? i + 1 : 0 })
}
const wings = WINGS.map(worn(Kind.wing, 1136001))
const mounts = MOUNTS.map(worn(Kind.mount, 1138001))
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
      const others = [P.attack, P.defence, P.hp].filter(one => one !== main)
      return {
        type, star, quality, needNum: 1,
        fixPropList: [grown(main, 1), ...others.map(one => grown(one, 0.4))].join('|'),
        ratePropList: [P.attack, P.defence, P.hp].map(one => (one === main ? (quality - 2) * 20 * star : quality > 4 ? 10 * star : 0)).join(','),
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

const named = (figure: number) => LEADERS.find(one => one.figure === figure)?.figure ?? figure

export const lookItems: ItemRow[] = [
  plain(TRAVELLER[0], 4, '旅者头像', ROLE_HEADS, '3001', 2, '最初的头像。', head(3001)),
  plain(TRAVELLER[1], 4, '旅者头像', ROLE_HEADS, '3002', 2, '最初的头像。', head(3002)),
  ...HEADS.map(([name, quality, about, figure], i) => plain(headItem(i), 4, `${name}头像`, ROLE_HEADS, String(figure), quality, about, { ...head(figure), can_use: true })),
  ...FRAMES.map(([name, quality, about], i) => plain(frameItem(i), 5, name, FRAME_SHEET, `item${i + 1}`, quality, about, { property: `1|${FRAME_SHEET},frame${i + 1}`, can_use: i > 0 })),
  ...OUTFITS.flatMap(([id, name, quality, bySex], i) => [
    lookPicture(outfitItem(i), 35, bySex ? `男装「${name}」` : `时装「${name}」`, named(id), quality, `${bySex ? '男主角的' : '换上新的'}衣装，升星可提高全队属性。`),
    ...(bySex ? [lookPicture(outfitItem(i, true), 35, `女装「${name}」`, named(id + 1), quality, '女主角的衣装，升星可提高全队属性。')] : []),
  ]),
  ...WINGS.slice(ON_LADDER).map((one, i) => lookPicture(1136001 + ON_LADDER + i, 36, one.name, one.figure, 4 + i, '展开新的羽翼，升星可提高全队属性。')),
  ...BULLETS.map(([name, quality], i) => item(bulletItem(i), 37, `弹道「${name}」`, (['starFalling', 'leafFalling', 'flame', 'magicSwirl'] as const)[i], quality, '改变主角射出的光芒，升星可提高全队属性。', usedAt(LOOK_TABS[37]))),
  ...MOUNTS.slice(ON_LADDER).map((one, i) => lookPicture(1138001 + ON_LADDER + i, 38, one.name, one.figure, 4 + i, '驯服新的坐骑，升星可提高全队属性。')),
]
