import { ROLE_ICONS } from '../figures/paths'
import { darker, HUES, type Hue } from '../paint/theme'
import { cellSkin } from '../sheets/common'
import type { ItemPicture } from '../sheets/items.table'
import { addressOf } from './build'
import type { Kid, Skin } from './node'
import { box, btn, holder, img, list, row, txt } from './nodes'
import type { Filling, Patch } from './preview'
import { styles } from './styles'

// Widgets that look and work the same on every screen.

/** Button heights: 72, 92 and 54. */
const SIZES = {
  normal: { picture: '', h: 72, text: 27, top: 14, outline: 5 },
  large: { picture: '_l', h: 92, text: 34, top: 20, outline: 5 },
  small: { picture: '_s', h: 54, text: 22, top: 9, outline: 4 },
} as const
export type ButtonSize = keyof typeof SIZES

/** Green = the main action, yellow = buy or claim, blue = secondary, red = close only. Its nodes are "bg" and "label". */
export function button<const Name extends string>(name: Name, hue: Hue, label: string, w = 180, size: ButtonSize = 'normal') {
  const { picture, h, text, top, outline } = SIZES[size]
  return btn(
    name,
    w,
    h,
    img('bg', `btn_${hue}${picture}` as Skin, w, h),
    txt('label', label, 'heading', w - 12)
      .font({ size: text, color: '#fffef4', out: darker(HUES[hue][2], 0.32), ow: outline })
      .cx()
      .top(top),
  )
}

/** A button that is a picture, in a node "bg". */
export function pictureButton<const Name extends string>(name: Name, skin: Skin, w?: number, h?: number) {
  const picture = img('bg', skin, w, h).as(name)
  return btn(name, picture.w, picture.h, picture)
}

export const closeButton = <const Name extends string = 'closeBtn'>(name = 'closeBtn' as Name) =>
  pictureButton(name, 'close', 64, 66)

/** Heading between two ornamented lines. */
export const section = <const Name extends string>(name: Name, text: string) =>
  row(
    '',
    14,
    img('', 'heading_line', 180, 20),
    txt(name, text, 'name').font({ size: 24, color: '#9a5a22' }),
    img('', 'heading_line', 180, 20).flip(),
  )

/** Value behind its name on a soft oval, in nodes called as told. */
export const dot = (right = -4, top = -6) => img('dot', 'icon_tishi', 30, 30).right(right).top(top)

/** A row of stars that the game gives their pictures. */
export const starRow = <const Names extends string>(names: readonly Names[], size = 28, gap = -7) =>
  row('', gap, ...names.map(name => img(name, 'xingxing01', size, size)))

/** An item in a cell, for previews. */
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
  ...Object.fromEntries([1, 2, 3, 4, 5].map(i => [`star${i}`, { visible: i <= stars }])),
  gou: { visible: !!ticked },
})
/** The game's own item cells, as previews put them into lists and places. */
export const items = (cells: Shown[], more: Partial<Filling> = {}): Filling => ({
  prefab: 'resources/ui/item/item_itemGrid.lh',
  cells: cells.map(itemPatch),
  cols: cells.length,
  gap: [8, 8],
  ...more,
})
/** A hero in a cell, for previews: the picture is named by the hero's role. */
export interface ShownHero {
  role: number
  quality: number
  level?: string
  stars?: number
  inTeam?: boolean
  masked?: boolean
}
/** The game's own hero cells. */
export const heroes = (cells: ShownHero[], more: Partial<Filling> = {}): Filling => ({
  prefab: 'resources/ui/item/item_heroGrid.lh',
  cells: cells.map(({ role, quality, level, stars = 0, inTeam, masked }) => ({
    qualityImg: { s: addressOf(cellSkin(quality)) },
    icon: { s: addressOf(`${ROLE_ICONS}/${role}`) },
    mask: { visible: !!masked },
    starBg: { visible: stars > 0 },
    ...Object.fromEntries(
      [1, 2, 3, 4, 5].map(i => [
        `starLayer/star${i}`,
        { visible: stars > 0, s: addressOf(i <= stars ? 'xingxing01' : 'xingxingkong1') },
      ]),
    ),
    levelBg: { visible: !!level },
    levelLabel: level ?? '',
    zhanbiaozhi: { visible: !!inTeam },
  })),
  cols: cells.length,
  gap: [8, 8],
  ...more,
})

/** The place of one item cell. */
export const itemPlace = <const Name extends string>(name: Name, size: number, shown?: Shown) =>
  holder(name, size, size, shown && items([shown]))

/** Rows of a view, as previews fill its lists. */
export const rowsOf = (view: string, row: string, cells: Patch[], more: Partial<Filling> = {}): Filling => ({
  prefab: `resources/ui/${view}/${view}_${row}.lh`,
  cells,
  cols: 1,
  gap: [10, 10],
  ...more,
})

/** The place of a money widget. */
export const money = <const Name extends string>(name: Name, icon: Skin & string, count: string) =>
  holder(name, 172, 44, {
    prefab: 'resources/ui/item/item_moneyItem.lh',
    cells: [{ icon: { s: addressOf(icon) }, moneyLabel: count }],
    cols: 1,
    gap: [0, 0],
  })

const tabStyles = {
  front: { ...styles.name, size: 25, align: 'center', color: '#8a3f10' },
  behind: { ...styles.name, size: 25, align: 'center', color: '#fff0d0', out: '#5d2f14', ow: 4 },
} as const
/** The game's text tabs, for previews. */
export const tabs = (labels: string[], front = 0, more: Partial<Filling> = {}): Filling => ({
  prefab: 'resources/ui/item/item_commonBtn1.lh',
  cells: labels.map((label, i) => ({
    bg1: { visible: i !== front },
    bg2: { visible: i === front },
    label: { t: label, f: i === front ? tabStyles.front : tabStyles.behind },
  })),
  cols: labels.length,
  gap: [4, 0],
  ...more,
})
/** The place of the tabs above the paper of a page. */
export const tabBar = <const Name extends string>(name: Name, labels: string[], front = 0) =>
  list(name, 664, 72, tabs(labels, front)).at(28, 120)

export interface DialogParts<Bg extends string, Title extends string, Close extends string> {
  /** Names that the panel's code looks up. */
  bg?: Bg
  title?: Title
  close?: Close
  ribbon?: Skin
}

/**
 * A window: wooden frame, ribbon with the title, close button standing out at the upper right. The dimmed page behind
 * it is not part of the view.
 */
export function dialog<
  Kids extends Kid[],
  const Bg extends string = 'bg',
  const Title extends string = 'titleLabel',
  const Close extends string = 'closeBtn',
>(title: string, w: number, h: number, parts: DialogParts<Bg, Title, Close>, ...kids: Kids) {
  const { bg = 'bg' as Bg, title: titleName = 'titleLabel' as Title, close = 'closeBtn' as Close, ribbon = 'ribbon' } = parts
  return box(
    '',
    720,
    h + 66,
    box(
      '',
      w,
      h,
      img(bg, 'frame', w, h),
      img('', ribbon, Math.min(w - 60, 440), 92)
        .cx()
        .top(-46),
      txt(titleName, title, 'title', 300).font({ size: 36 }).cx().top(-31),
      closeButton(close).right(-14).top(-20),
      ...kids,
    )
      .cx()
      .top(46),
  )
}

export interface PageParts<Bg extends string, Title extends string, Close extends string> {
  /** Names that the panel's code looks up. */
  bg?: Bg
  title?: Title
  close?: Close
  /** The paper begins below a row of tabs. */
  tabs?: boolean
  /** False leaves the hall free. */
  paper?: boolean
  /** Loose picture behind everything, 720 x 1600. */
  scene?: `resources/${string}`
}

/** How far pages reach beyond the design height, for tall screens. */
const BEYOND = 160

/**
 * A full-screen page: hall, head with the title on a hanging plate, paper, wooden foot with the back button.
 * Content goes from x 40 to 680 and y 212 to 1150, buttons into the foot from y 1196.
 */
export function page<
  Kids extends Kid[],
  const Bg extends string = 'panelBg',
  const Title extends string = 'titleLabel',
  const Close extends string = 'closeBtn',
>(title: string, parts: PageParts<Bg, Title, Close>, ...kids: Kids) {
  const {
    bg = 'panelBg' as Bg,
    title: titleName = 'titleLabel' as Title,
    close = 'closeBtn' as Close,
    tabs,
    paper = true,
  } = parts
  const top = tabs ? 168 : 118
  return box(
    '',
    720,
    1280,
    img(bg, parts.scene ?? 'resources/ui/outPic/hall.jpg', 720, 1280 + 2 * BEYOND).top(-BEYOND),
    paper && img('', tabs ? 'frame_plain' : 'frame', 704, 1188 - top).at(8, top),
    img('', 'head', 720, 112 + BEYOND).at(0, -8 - BEYOND),
    img('', 'name_plate', 90 + title.length * 40, 92 + BEYOND).at(0, -BEYOND),
    txt(titleName, title, 'title', 260, 'left').font({ out: '#6b1410' }).at(24, 10),
    img('', 'foot', 720, 114 + BEYOND).top(1166),
    pictureButton(close, 'back', 84, 80).at(20, 1192),
    ...kids,
  )
}
