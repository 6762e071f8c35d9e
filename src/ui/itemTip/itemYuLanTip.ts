/*
 * Adds a title preview below the description of a plain item tip, without any button.
 */
import type { ItemInfo } from '#state/itemInfo'
import { ItemTip } from './itemTip'
import { YuLanUnit } from './tipUnits'
import { PREVIEW_OFFSET, showTitle } from './titlePreview'

/** Says what an item is and shows the honorific title that it gives. */
export class ItemYuLanTip extends ItemTip {
  private preview!: YuLanUnit

  override initUI(): void {
    super.initUI()
    this.preview = this.build(YuLanUnit, 6)
  }

  override updateLayout(): void {
    this.placeHeader()
    this.AddLayout(this.preview, PREVIEW_OFFSET)
    // The preview is the lowest unit, so its lower edge decides the height of the background.
    this.updateBgSize(this.getCurrentOffsetY() + this.preview.getHeight() + this._bgBottomSize)
  }

  override setInfo(item: ItemInfo): void {
    super.setInfo(item)
    showTitle(item, this._baseDesUnit, this.preview)
  }
}
