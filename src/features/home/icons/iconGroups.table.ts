export interface IconGroupLayout {
  /** `centred` and `bar`: one row; `columns`: upwards from a fold button; `hanging`: downwards from one; `rows`: never folds. */
  kind: 'centred' | 'bar' | 'columns' | 'hanging' | 'rows'
  iconWidth: number
  iconHeigh: number
  iconGrap: number
  iconOrignX: number
  iconOrginY: number
  /** Icons in one column or row. */
  iconLen: number
  /** Number of icons that stay visible while the group is folded. */
  showIconLen: number
  /** 1 when the group grows to the right, -1 to the left. */
  direction: number
  /** Added to the gap between two rows. */
  rowGap: number
  /** Height of the ground while folded. */
  foldedHeight: number
}

const base = { iconWidth: 78, iconHeigh: 83, iconLen: 5, showIconLen: 0, direction: -1, rowGap: 0, foldedHeight: 0 }
const oneRow = { ...base, iconWidth: 74, iconHeigh: 76, direction: 1 }
const hanging = { ...base, kind: 'hanging', iconGrap: 25, iconOrignX: 130, iconOrginY: 65, iconLen: 7, rowGap: 4 } as const

/** By group index. */
export const iconGroups: readonly IconGroupLayout[] = [
  { ...oneRow, kind: 'centred', iconGrap: 5,  iconOrignX: 0,  iconOrginY: 0 },
  { ...base,   kind: 'columns', iconGrap: 15, iconOrignX: 13, iconOrginY: 455, iconLen: 6, direction: 1, foldedHeight: 90 },
  { ...base,   kind: 'columns', iconGrap: 25, iconOrignX: 5,  iconOrginY: 455, showIconLen: 1, foldedHeight: 203 },
  { ...oneRow, kind: 'bar',     iconGrap: 12, iconOrignX: 20, iconOrginY: 10 },
  hanging,
  hanging,
  { ...base,   kind: 'rows',    iconGrap: 2,  iconOrignX: 0,  iconOrginY: 20, iconLen: 8, rowGap: 15 },
]

/** Ticks that a group takes to fold or unfold. */
export const FOLD_TICKS = 9
