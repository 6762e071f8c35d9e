import { ROLE_ICONS } from '../../figures/paths'
import { cellSkin } from '../../sheets/common'
import type { ItemPicture } from '../../sheets/items.table'
import type { SkillPicture } from '../../sheets/skills.table'
import { addressOf } from '../build'
import type { Skin } from '../node'
import { holder, strip } from '../nodes'
import type { Filling, Patch } from '../preview'
import { styles } from '../styles'

// The game's own cells, widgets and rows, as shown in previews of lists and places.

const cells = (prefab: string, patches: Patch[], more: Partial<Filling>): Filling => ({
  prefab: `resources/ui/item/item_${prefab}.lh`,
  cells: patches,
  cols: patches.length,
  gap: [8, 8],
  ...more,
})

const STARS = [1, 2, 3, 4, 5] as const

export interface Shown {
  /** Picture in the sheet of items, or elsewhere as `sheet/picture`. */
  icon: ItemPicture | `${string}/${string}`
  quality?: number
  count?: string
  level?: string
  stars?: number
  ticked?: boolean
}
const itemPatch = ({ icon, quality = 0, count, level, stars = 0, ticked }: Shown): Patch => ({
  bg: { s: addressOf(cellSkin(quality)) },
  icon: { s: addressOf(icon.includes('/') ? icon : `items/${icon}`) },
  countBg: { visible: !!count },
  countLabel: { t: count ?? '' },
  levelBg: { visible: !!level },
  levelLabel: { t: level ?? '' },
  stageBg: { visible: stars > 0 },
  ...Object.fromEntries(STARS.map(i => [`star${i}`, { visible: i <= stars }])),
  gou: { visible: !!ticked },
})
/** Item cells: `items([{ icon: 'key', quality: 4, count: '8' }])`. */
export const items = (shown: Shown[], more: Partial<Filling> = {}) => cells('itemGrid', shown.map(itemPatch), more)

export interface ShownHero {
  /** Role id of the hero, from 101 to 145, which is also the name of the picture. */
  role: number
  quality: number
  level?: string
  stars?: number
  inTeam?: boolean
  masked?: boolean
}
const heroPatch = ({ role, quality, level, stars = 0, inTeam, masked }: ShownHero): Patch => ({
  qualityImg: { s: addressOf(cellSkin(quality)) },
  icon: { s: addressOf(`${ROLE_ICONS}/${role}`) },
  mask: { visible: !!masked },
  starBg: { visible: stars > 0 },
  ...Object.fromEntries(
    STARS.map(i => [`starLayer/star${i}`, { visible: stars > 0, s: addressOf(i <= stars ? 'xingxing01' : 'xingxingkong1') }]),
  ),
  levelBg: { visible: !!level },
  levelLabel: level ?? '',
  zhanbiaozhi: { visible: !!inTeam },
})
export const heroes = (shown: ShownHero[], more: Partial<Filling> = {}) => cells('heroGrid', shown.map(heroPatch), more)

interface ShownSkill {
  icon: SkillPicture
  type?: string
  locked?: boolean
}
export const skills = (shown: ShownSkill[], more: Partial<Filling> = {}) =>
  cells(
    'skillGrid',
    shown.map(({ icon, type = '主动', locked = false }) => ({
      icon: { s: addressOf(`skills/${icon}`) },
      mask: { visible: locked },
      YXJNzhezhaoWJS: { visible: locked },
      typeLabel: type,
    })),
    more,
  )

/** The place of one item cell. */
export const itemPlace = <const Name extends string>(name: Name, size: number, shown?: Shown) =>
  holder(name, size, size, shown && items([shown]))
/** The place of one hero cell. */
export const heroPlace = <const Name extends string>(name: Name, size: number, shown?: ShownHero) =>
  holder(name, size, size, shown && heroes([shown]))
/** The place of one skill cell. */
export const skillPlace = <const Name extends string>(name: Name, size: number, shown?: ShownSkill) =>
  holder(name, size, size, shown && skills([shown]))
/** The place of a player's head. */
export const headPlace = <const Name extends string>(name: Name, size: number, role = 101) =>
  holder(name, size, size, cells('headItem', [{ touxiang: { s: addressOf(`${ROLE_ICONS}/${role}`) } }], {}))

/** Plain pictures of one size. */
export const pictures = (skins: (Skin & string)[], w: number, h = w, more: Partial<Filling> = {}): Filling => ({
  cells: skins.map(skin => ({ '': { s: addressOf(skin), w, h } })),
  cols: skins.length,
  gap: [8, 8],
  ...more,
})

/** Rows of a view, as its lists hold them. */
export const rowsOf = (view: string, row: string, rows: Patch[], more: Partial<Filling> = {}): Filling => ({
  prefab: `resources/ui/${view}/${view}_${row}.lh`,
  cells: rows,
  cols: 1,
  gap: [10, 10],
  ...more,
})

/** The place of a money widget, 172 x 44. */
export const money = <const Name extends string>(name: Name, icon: Skin & string = 'icon_baoshi', count = '9,880') =>
  holder(name, 172, 44, cells('moneyItem', [{ icon: { s: addressOf(icon) }, moneyLabel: count }], {}))

/** Text tabs in the colours that the game gives them. */
export const tabs = (labels: string[], front = 0, more: Partial<Filling> = {}) =>
  cells(
    'commonBtn1',
    labels.map((label, i) => ({
      bg1: { visible: i !== front },
      bg2: { visible: i === front },
      label: { t: label, f: { ...styles.tab, align: 'center', color: i === front ? '#274544' : '#fbe6bd' } },
    })),
    { gap: [4, 0], ...more },
  )
/** The place of the tabs above the paper of a page: four, or more that scroll. */
export const tabBar = <const Name extends string>(name: Name, labels: string[], front = 0) =>
  strip(name, 664, 72, tabs(labels, front)).at(28, 120)
