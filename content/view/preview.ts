import type { PrefabNode } from '#engine/formats'

// What previews show in place of what the game fills in. It lies in files of its own, `resources/preview/VIEW.json`,
// which the game never loads.

/** By node path a text, or properties of the node and what is put into it. */
export type Patch = Record<string, string | (Partial<PrefabNode> & { fill?: Filling; model?: Model })>

/** A figure that stands on the lower edge of a node; at scale 1 a hero is 512 high. */
export interface Model {
  figure: number
  scale: number
}

/** Cells or rows that the game puts into a node. */
export interface Filling {
  /** Address of the prefab; without one the cells are plain pictures. */
  prefab?: string
  cells: Patch[]
  cols: number
  gap: readonly [x: number, y: number]
  /** Where the first cell lies; the next ones follow to the right and down, with a negative gap to the left or up. */
  at?: readonly [x: number, y: number]
  /** Scale of the cells; without it a single cell takes the size of its node. */
  zoom?: number
}

/** By the name of a view's prefab. */
export type Preview = Record<string, Patch>
export const previewAddress = (view: string) => `resources/preview/${view}.json`
