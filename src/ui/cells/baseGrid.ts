import { UIConst } from '#config/panels/uiConst'
import type { Image2D } from '#engine'
import { managerHub } from '#hubs'
import type { Layout, NodePath } from '#view'
import type { TUIImage } from '../kit/tuiImage'
import { TUINode } from '../kit/tuiNode'
import { fitBadge } from './badges'
import { CELL_SIZE } from './cellSize'

export { CELL_SIZE }

/** What the prefabs of all cells have. */
type SharedPath = 'bg' | 'mask'

/** Texts on cells with their grounds: the size of the text, and the edge that it lies at. */
const BADGES = [
  ['countLabel', 'countBg', 22, 'bottom'],
  ['levelLabel', 'levelBg', 20, 'top'],
] as const

/** A picture of the common sheet that lies on a cell while it is wanted. */
interface Extra {
  picture: string
  x: number
  y: number
  width?: number
  height?: number
  /** Its place among the cell's children; the topmost one when left out. */
  index?: number
}

/** Base of the square icons of items, heroes, equipment, skills and elves. They wait in pools with their nodes. */
export class BaseGrid<V extends Layout = Layout> extends TUINode<V> {
  override readonly __isNoDestroy = true
  protected icon: TUIImage | null = null
  protected isShowMask = false
  private sheetName: string | null | undefined
  private picName: string | null | undefined
  private quality = 0
  private isBgVisible: boolean | undefined
  private isSelectBg = false
  private readonly extras = new Map<string, TUIImage>()
  private fittedScale = 1

  override initUI(): void {
    this.icon = this.findChild('icon', 'Image')
  }

  override updateState(): void {
    if (this.sheetName || this.picName) this.setIcon(this.sheetName, this.picName)
    if (this.quality !== 0) this.setQuality(this.quality)
    this.setMask(this.isShowMask)
    if (this.isBgVisible !== undefined) this.setBgVisible(this.isBgVisible)
    this.setSelectBg(this.isSelectBg)
  }

  setDefault(): void {
    if (!this.component) return
    this.setIcon()
    this.setQuality()
  }

  setIcon(sheetName?: string | null, picName?: string | null): void {
    this.sheetName = sheetName
    this.picName = picName
    const icon = this.icon
    if (!icon) return
    const known = !!sheetName && !!picName
    if (known) icon.loadSheetPic(sheetName, picName)
    else icon.clearImage()
    icon.setVisible(known)
  }

  setQuality(quality = 0): void {
    this.quality = quality
    this.setPartSkin('bg', UIConst.getQualityBgName(quality))
  }

  setBgVisible(flag: boolean): void {
    this.isBgVisible = flag
    this.showPart('bg', flag)
  }

  /** Shows a frame around the cell. */
  setSelectBg(flag: boolean): void {
    this.isSelectBg = flag
    const index = (this._nodeList?.get('bg')?.index ?? 0) + 2
    const frame = { picture: 'jindutiaoxuanzhong', x: -9, y: -9, width: 165, height: 159, index }
    this.showExtra('selectImg122', flag ? frame : null)
  }

  setMask(flag: boolean): void {
    this.isShowMask = flag
    this.showPart('mask', flag)
  }

  /** Fills a node that was made to hold a cell. The node owns the cell from now on. */
  setParentContent(holder: TUINode): void {
    const { x, y } = holder.getSize()
    holder.addNode(this)
    this.setPosition(0, 0)
    this.setScale(x / CELL_SIZE, y / CELL_SIZE)
  }

  override setScale(x?: number | null, y?: number | null): void {
    super.setScale(x, y)
    if (this.component) this.fitBadges(this.getScale().y)
  }

  private fitBadges(scale: number): void {
    if (scale === this.fittedScale || scale <= 0) return
    this.fittedScale = scale
    for (const [label, ground, size, edge] of BADGES)
      for (const name of [label, ground]) {
        const badge = this._nodeList?.get(name)
        if (badge) fitBadge(badge, size, scale, edge)
      }
  }

  // ---- parts

  /** Works on the node itself: a part that is only shown and hidden needs no component. */
  protected showPart(path: NodePath<V> | SharedPath, flag: boolean): void {
    const part = this._nodeList?.get(path)
    if (part) part.visible = flag
  }

  protected setPartSkin(path: NodePath<V> | SharedPath, picName: string): void {
    const part = this._nodeList?.get(path) as Image2D | undefined
    if (part) part.skin = managerHub.pathManager.getCommonPic(picName)
  }

  protected showExtra(name: string, extra: Extra | null): void {
    if (!this.component) return
    let image = this.extras.get(name)
    if (!extra) {
      image?.dispose()
      this.extras.delete(name)
      return
    }
    if (!image) {
      image = managerHub.tCreator.createImage()
      image.setName(name)
      image.setPosition(extra.x, extra.y)
      if (extra.width) image.setSize(extra.width, extra.height)
      this.addNode(image, extra.index)
      this.extras.set(name, image)
    }
    image.setCommonSkin(extra.picture)
  }

  // ---- the pool

  /** A cell that comes out of the pool looks like a new one. */
  getFromPool(): void {
    this.setAlpha(1)
    const anchor = this._originalAnchor
    if (anchor) this.component!.setAnchor(anchor.x, anchor.y)
    this._originalAnchor = null
    this.setDefault()
    this.setMask(this.isShowMask)
    this.setBgVisible(true)
  }

  override doClear(): void {
    for (const image of this.extras.values()) image.dispose()
    this.extras.clear()
    this.isSelectBg = false
    this.fitBadges(1)
    this.component?.setSize(CELL_SIZE, CELL_SIZE)
    super.doClear()
  }

  override dispose(): void {
    this.icon?.clearImage()
    this.isShowMask = false
    super.dispose()
  }
}
