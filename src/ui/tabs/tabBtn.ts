import { text } from '#core/text/yuyanbaoManager'
import type { Layout } from '#view'
import type { PathsOfType } from '../kit/components'
import type { TUIImage } from '../kit/tuiImage'
import type { TUINode } from '../kit/tuiNode'
import { TabButton } from './tabButton'

/** A tab with a text: one ground while it is in front, another behind. */
export class TabBtn<V extends Layout = Layout, Data = number> extends TabButton<V, Data> {
  /** Text colours of the tab in front and of the others. */
  private colors: readonly string[] = ['#4b3936', '#3b1f0d']
  private register = true
  private bg1: TUIImage | null = null
  private bg2: TUINode | null = null
  private percent = ''

  override initUI(): void {
    this.setLabel()
    this.bg1 = this.getChildByName('bg1' as PathsOfType<V, 'Image'>, 'Image')
    this.bg2 = this.getChildByName('bg2' as PathsOfType<V, 'Image'>)
    this.tellData()
  }

  override updateState(): void {
    super.updateState()
    this.updatePercent()
  }

  /** Whether it carries the red dots of its panel. Before `setData`. */
  isRegisterRed(flag: boolean): void {
    this.register = flag
  }

  override setData(data: Data): void {
    super.setData(data)
    if (this.register) this.showRedDots()
  }

  setStringById(textId: number): void {
    this.setString(text(textId))
  }

  override setSelected(flag: boolean): void {
    if (flag !== this.isSelected) super.setSelected(flag)
  }

  /** A bar without colours of its own leaves the button's. */
  setItemColorArray(colors: readonly string[]): void {
    if (colors.length > 0) this.colors = colors
  }

  override updateSelect(): void {
    const isSelected = !!this.isSelected
    this.bg1?.setVisible(!isSelected)
    this.bg2?.setVisible(isSelected)
    this.setColor(this.colors[isSelected ? 0 : 1])
  }

  /** How much of a page of the handbook the player has. */
  setGetPercentOnlyHandBook(have: number, total: number): void {
    this.percent = `(${have}/${total})`
    this.updatePercent()
  }

  private updatePercent(): void {
    if (this.percent) this.findChild('label2', 'Label')?.setString(this.percent)
  }
}
