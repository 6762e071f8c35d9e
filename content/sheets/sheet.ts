import type { SheetPictures } from '../paint/sheet'
import type { Picture } from '../paint/svg'

/** Every `NAME.sheet.ts` in this folder exports one as default. */
export interface SharedSheet {
  /** Without ending; `resources/ui/atlas/NAME/NAME` when left out. */
  address?: string
  /** The pictures are frames of an animation, so they must be in the same texture. */
  isFilm?: boolean
  /** A large sheet fills several textures in this order. Each loads by itself, so put side by side what is shown together. */
  pictures: () => SheetPictures | Promise<SheetPictures>
}

export const numbered = (prefix: string, from: number, to: number, paint: (i: number) => Picture): Record<string, Picture> =>
  Object.fromEntries(Array.from({ length: to - from + 1 }, (_, i) => [prefix + (from + i), paint(from + i)]))
