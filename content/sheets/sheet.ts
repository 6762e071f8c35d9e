import type { SheetPictures } from '../paint/sheet'

/** Every `NAME.sheet.ts` in this folder exports one as default. */
export interface SharedSheet {
  /** Without ending; `resources/ui/atlas/NAME/NAME` when left out. */
  address?: string
  pictures: () => SheetPictures | Promise<SheetPictures>
}
