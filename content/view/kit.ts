import type { PrefabNode } from '../../src/engine/formats'
import type { Picture } from '../paint/svg'
import { darker, HUES, type Hue } from '../paint/theme'
import { cellSkin } from '../sheets/common'
import type { Kid, PathsIn, Skin, ViewNode } from './node'
import { box, btn, holder, img, row, txt } from './nodes'
import type { Filling, Patch } from './preview'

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

/** Cells for previews: the game's own cells with an item in each. */
export interface Shown {
  /** Picture in a shared sheet. */
  icon: Skin & string
  quality?: number
  count?: string
  level?: string
  stars?: number
  selected?: boolean
}
const itemPatch = ({ icon, quality = 0, count, level, stars = 0, selected }: Shown): Patch => ({
  bg: { s: cellSkin(quality) },
  icon: { s: icon, visible: true },
  ...(count && { countBg: { visible: true }, countLabel: { t: count, visible: true } }),
  ...(level && { levelBg: { visible: true }, levelLabel: { t: level, visible: true } }),
  ...(stars && {
    stageBg: { visible: true },
    ...Object.fromEntries([1, 2, 3, 4, 5].map(i => [`star${i}`, { visible: i <= stars }])),
  }),
  ...(selected && { gou: { visible: true } }),
})
export const items = (cells: Shown[], more: Partial<Filling> = {}): Filling => ({
  prefab: 'resources/ui/item/item_itemGrid.lh',
  cells: cells.map(itemPatch),
  cols: cells.length,
  gap: [8, 8],
  ...more,
})
/** The place of one item cell. */
export const itemPlace = <const Name extends string>(name: Name, size: number, shown?: Shown) =>
  holder(name, size, size, shown && items([shown]))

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
export type { PathsIn, Picture, PrefabNode, ViewNode }
