import type { PrefabNode } from '#engine/formats'

// What previews show instead of data from the game. It is stored in separate files, `resources/preview/VIEW.json`,
// which the game never loads.

/** By node path: a text, or properties of the node and its content. */
export type Patch = Record<string, string | (Partial<PrefabNode> & { fill?: Filling; model?: Model })>

/** A figure whose feet are at the lower edge of a node. At scale 1 a hero is 512 high. */
export interface Model {
  figure: number
  scale: number
}

/** Cells or rows that the game adds to a node. */
export interface Filling {
  /** Address of the prefab. Without it, the cells are plain pictures. */
  prefab?: string
  cells: Patch[]
  cols: number
  gap: readonly [x: number, y: number]
  /** Position of the first cell. The next ones follow to the right and down; with a negative gap, to the left and up. */
  at?: readonly [x: number, y: number]
  /** Scale of the cells. Without it, a single cell gets the size of its node. */
  zoom?: number
}

/** By the name of a view's prefab. */
export type Preview = Record<string, Patch>
export const previewAddress = (view: string) => `resources/preview/${view}.json`
