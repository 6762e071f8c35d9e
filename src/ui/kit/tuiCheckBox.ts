import { TUIImage } from './tuiImage'
import type { TUINode } from './tuiNode'

/** Shows whether something is chosen. Its owner listens for taps and sets it. */
export class TUICheckBox extends TUIImage {
  private selected = false
  private selectIcon: TUINode | null = null

  override initPool(): void {
    this._sign = 'TUICheckBox'
  }

  setSelectIcon(icon: TUINode): void {
    this.selectIcon = icon
    icon.setTouchThrough(false)
    icon.hide()
  }

  getSelected(): boolean {
    return this.selected
  }

  setSelected(flag: boolean | null): void {
    if (flag == null || flag === this.selected) return
    this.selected = flag
    this.selectIcon?.setVisible(flag)
  }

  override doClear(): void {
    super.doClear()
    this.selectIcon = null
    this.selected = false
  }
}
