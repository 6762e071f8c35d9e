import { TUIImage } from './tuiImage'
import type { TUINode } from './tuiNode'

/** Shows whether something is chosen. Its owner listens for taps and sets it. */
export class TUICheckBox extends TUIImage {
  private _selected = false
  private _selectIcon: TUINode | null = null

  override initPool(): void {
    this._sign = 'TUICheckBox'
  }

  setSelectIcon(icon: TUINode): void {
    this._selectIcon = icon
    icon.setTouchThrough(false)
    icon.hide()
  }

  getSelected(): boolean {
    return this._selected
  }

  setSelected(flag: boolean | null): void {
    if (flag == null || flag === this._selected) return
    this._selected = flag
    this._selectIcon?.setVisible(flag)
  }

  override doClear(): void {
    super.doClear()
    this._selectIcon = null
    this._selected = false
  }
}
