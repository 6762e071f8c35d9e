import { EventType } from '#config/eventType.table'
import { UIConst } from '#config/panels/uiConst'
import type { Node2D, Point } from '#engine'
import { configHub, managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'
import { FOLD_TICKS, type IconGroupLayout, iconGroups } from './iconGroups.table'
import type { MenuIconView } from './menuIconView'

const OPEN_DEGREES = 45
/** The ground is transparent while folded. An open group is opaque, since it covers texts. */
const FOLDED_ALPHA = 0.55
const TITLE = { right: 250, fade: 0.2 }
/** Two groups of which only one can be open at a time. */
const RIVALS: Readonly<Record<number, number>> = { 4: 5, 5: 4 }

/** One of the seven groups of menu icons. It places its icons, and folds them if it has a fold button. */
export class IconGroupView extends TUINode<Layout<'ZDJMTBYDsuo:img' | 'ZDJMTBYDshensuo:img'>> {
  layout!: IconGroupLayout
  private index = 0
  private icons: readonly MenuIconView[] = []
  private _isShowIcon = false
  private degrees = 0
  private bg: TUIImage | null = null
  private arrow: TUIImage | null = null
  private foldBtn: TUIImage | null = null
  private title: TUIImage | null = null
  private foldedSize: Point = { x: 0, y: 0 }
  private reallySize: Point = { x: 0, y: 0 }

  setView(index: number, node: Node2D): void {
    this.index = index
    this.layout = iconGroups[index]
    this.setPrefab(node)
    this.setTouchThrough(true)
    this.bg = this.findChild('bg', 'Image')
    const { kind, direction, foldedHeight } = this.layout
    if (kind === 'bar') this.bg?.hide()
    if (kind !== 'columns' && kind !== 'hanging') return

    const bg = this.bg!
    const isHanging = this.isHengIcon()
    // Catches taps between the icons of an open group, so that they do not reach the nodes below it.
    bg.setTouchEnable(true)
    bg.setAnchor(direction > 0 ? 0 : 1, isHanging ? 0 : 1)
    this.foldedSize = { x: isHanging ? 0 : bg.getSize().x, y: foldedHeight }
    this.title = this.findChild('fontImg', 'Image')
    this.findChild('label', 'Label')?.setOutLine(UIConst.outLineB_W[1])
    this.sizeGround(this.foldedSize)
    this.arrow = this.ui.ZDJMTBYDsuo
    this.arrow.setAnchor(0.5, 0.5)
    this.turnArrow(0)
    this.foldBtn = this.ui.ZDJMTBYDshensuo
    this.foldBtn.addTouchCallBack(this.iconGroupClick, this)
    this.hide()
  }

  isHengIcon(): boolean {
    return this.layout.kind === 'hanging'
  }

  getIsShowIcon(): boolean {
    return !this.foldBtn || this._isShowIcon
  }

  getOrignY(): number {
    return this.layout.iconOrginY + (this.foldBtn ? this.foldBtn.getSize().y + 5 : 0)
  }

  // ---- layout

  /** Puts the sorted icons into their slots, or into the fold button. */
  arrange(icons: readonly MenuIconView[]): void {
    const { kind, showIconLen } = this.layout
    if (icons.length === 0) {
      this.icons = icons
      this.hide()
      return
    }
    for (const [place, icon] of icons.entries()) {
      icon.setRealPos(this.slotOf(place))
      if (this.getIsShowIcon() || place < showIconLen) icon.setShow()
      else icon.setHide()
    }
    this.setReallySize(icons, icons.length)
    if (kind !== 'bar' && kind !== 'hanging') this.show()
  }

  private slotOf(place: number): Point {
    const { kind, iconWidth, iconHeigh, iconGrap, iconOrignX, iconOrginY, iconLen, direction, rowGap } = this.layout
    const xOf = (column: number) => iconOrignX + direction * column * (iconWidth + iconGrap)
    const inLine = place % iconLen
    const line = Math.floor(place / iconLen)
    if (kind === 'centred' || kind === 'bar') return { x: xOf(place), y: iconOrginY }
    if (kind === 'columns') return { x: xOf(line), y: iconOrginY - iconHeigh + 13 - inLine * (iconHeigh + iconGrap) }
    return { x: xOf(inLine), y: iconOrginY + line * (iconHeigh + iconGrap + rowGap) }
  }

  setReallySize(icons: readonly MenuIconView[], count: number): void {
    this.icons = icons
    const { kind, iconWidth, iconHeigh, iconGrap, iconOrignX, iconOrginY, iconLen, rowGap } = this.layout
    const widthOf = (columns: number) => columns * (iconWidth + iconGrap) - iconGrap
    const lines = Math.ceil(count / iconLen)
    const longest = Math.min(count, iconLen)
    if (kind === 'centred') {
      this.setSize(widthOf(count))
      this.setPosition((managerHub.uiManager.CANVAS_WIDTH - widthOf(count)) / 2)
    } else if (kind === 'bar') {
      this.bg!.setSize(widthOf(count) + 2 * iconOrignX, iconHeigh + 2 * iconOrginY)
      this.bg!.show()
    } else if (this.foldBtn) {
      const dots = this.foldingIcons.flatMap(icon => configHub.redDotId.getPopsByIconId(icon.getIconId()))
      this.foldBtn.registerRedDotIds(dots, true)
      this.reallySize = this.isHengIcon()
        ? { x: widthOf(longest) + 70, y: iconOrginY + 10 + lines * (iconHeigh + iconGrap + rowGap) - iconGrap - rowGap }
        : { x: widthOf(lines) + 10, y: this.getOrignY() - iconOrginY + longest * (iconHeigh + iconGrap) + 20 }
      this.sizeGround(this.goalSize)
    }
  }

  private get foldingIcons(): readonly MenuIconView[] {
    return this.icons.slice(this.layout.showIconLen)
  }

  private get goalSize(): Point {
    return this._isShowIcon ? this.reallySize : this.foldedSize
  }

  private sizeGround({ x, y }: Point): void {
    this.bg!.setSize(x, y)
    this.title?.setPosition(TITLE.right - x)
  }

  // ---- folding

  iconGroupClick(): void {
    this.animate(!this._isShowIcon)
    if (this.isHengIcon()) managerHub.gameDispatcher.event(EventType.Main_Group_Click, [this.index, RIVALS[this.index]])
  }

  /** Folds with the animation. */
  setHideIcon(): void {
    if (this._isShowIcon) this.animate(false)
  }

  /** Unfolds with the animation. */
  showIconMotion(): void {
    if (this.mayTurnTo(true)) this.animate(true)
  }

  /** Unfolds at once. */
  showIcon(): void {
    if (!this.mayTurnTo(true)) return
    this.jump(true)
    for (const icon of this.icons) icon.setShow()
  }

  /** Folds at once. */
  hideIcon(): void {
    if (this.mayTurnTo(false)) this.fold()
  }

  forgetPlayer(): void {
    if (this._isShowIcon) this.fold()
  }

  private fold(): void {
    this.jump(false)
    for (const icon of this.foldingIcons) icon.setHide()
  }

  private mayTurnTo(isOpen: boolean): boolean {
    return this.foldBtn !== null && isOpen !== this._isShowIcon && !(this.isHengIcon() && this.icons.length <= 2)
  }

  private setOpen(isOpen: boolean): void {
    this._isShowIcon = isOpen
    this.foldBtn!.foldRedDot(!isOpen)
  }

  private jump(isOpen: boolean): void {
    this.setOpen(isOpen)
    this.sizeGround(this.goalSize)
    this.turnArrow(isOpen ? OPEN_DEGREES : 0)
    this.stopTick(this.foldTick)
  }

  private animate(isOpen: boolean): void {
    this.setOpen(isOpen)
    this.startTick(this.foldTick)
  }

  private foldTick(): void {
    const { _isShowIcon: isOpen, foldedSize, reallySize, title } = this
    const sign = isOpen ? 1 : -1
    if (title) {
      title.setVisible(isOpen || title.getAplha() > 0)
      title.setAlpha(title.getAplha() + sign * TITLE.fade)
    }
    if (this.icons.length > this.layout.showIconLen) {
      const size = this.bg!.getSize()
      const step = (axis: keyof Point) => {
        const next = size[axis] + sign * Math.ceil((reallySize[axis] - foldedSize[axis]) / FOLD_TICKS)
        return isOpen ? Math.min(next, reallySize[axis]) : Math.max(next, foldedSize[axis])
      }
      this.sizeGround({ x: step('x'), y: step('y') })
      for (const icon of this.foldingIcons) icon.setFlod(isOpen, this.isHengIcon())
    }
    this.turnArrow(Math.min(Math.max(this.degrees + (sign * OPEN_DEGREES) / FOLD_TICKS, 0), OPEN_DEGREES))
    if (this.degrees !== (isOpen ? OPEN_DEGREES : 0)) return
    this.stopTick(this.foldTick)
    // The animation's rounded steps end some pixels beside the slots, so the exact positions are set.
    for (const icon of this.foldingIcons) {
      if (isOpen) icon.setShow()
      else icon.setHide()
    }
  }

  private turnArrow(degrees: number): void {
    this.degrees = degrees
    this.arrow!.setRotation(degrees * this.layout.direction)
    this.bg!.setAlpha(FOLDED_ALPHA + ((1 - FOLDED_ALPHA) * degrees) / OPEN_DEGREES)
  }
}
