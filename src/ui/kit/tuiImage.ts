import { type Image2D, type Picture, type Point, stage } from '#engine'
import type { Resource } from '#engine/services'
import { configHub, managerHub } from '#hubs'
import type { Layout } from '#view'
import type { Callback } from './nodeTouch'
import { PressScale } from './pressScale'
import { TUINode } from './tuiNode'

/** Share of the screen that a picture must cover to count as the ground of a page, or as its banner. */
const GROUND = 1 / 6

/**
 * A picture: of the common sheet, of a shared sheet that is loaded on demand, or of a file of its own. It
 * releases a loaded picture when it gets another of the same kind or is cleared.
 */
export class TUIImage<V extends Layout = Layout> extends TUINode<V> {
  declare component: Image2D | null
  private sheetName: string | null = null
  private picName: string | null = null
  private loadCB: Callback | null = null
  private loadTarget: object | undefined
  private useSourceSize = false
  private outPicUrl: string | null = null
  /** The picture from before a file was requested. It is shown again if that file is missing. */
  private skinBefore: string | null = null
  private imageUrl: string | null = null
  private imageCB: Callback | null = null
  private imageTarget: object | undefined
  private press: PressScale | null = null

  override initPool(): void {
    this._sign = 'TUIImage'
  }

  /** Shows a picture of a shared sheet. The callback may run before this returns. */
  loadSheetPic(sheetName: string, picName: string, callback?: Callback | null, target?: object, useSourceSize = false): void {
    if (sheetName === this.sheetName && picName === this.picName) return
    this.removeSheetPic()
    this.useSourceSize = useSourceSize
    this.sheetName = sheetName
    this.picName = picName
    this.loadCB = callback ?? null
    this.loadTarget = target
    if (this.isUnseen) this.showSheetPic()
    configHub.spriteSheetList.loadSprite(sheetName, picName, this.onSheetComplete, this)
  }

  private showSheetPic(): void {
    this.setSkin(managerHub.pathManager.getAtlasOnce(this.sheetName!, this.picName!))
  }

  private onSheetComplete(): void {
    this.showSheetPic()
    this.loadCB?.call(this.loadTarget)
  }

  private removeSheetPic(): boolean {
    if (!this.sheetName || !this.picName) return false
    configHub.spriteSheetList.removeSprite(this.sheetName, this.picName, this.onSheetComplete, this)
    this.sheetName = this.picName = null
    return true
  }

  /** Shows a picture file. */
  loadOutPic(url: string, callback?: Callback | null, target?: object): void {
    if (this.outPicUrl && this.outPicUrl !== url)
      managerHub.loaderManager.removeLoader(this.outPicUrl, this.onOutPicComplete, this)
    this.outPicUrl = url
    this.loadCB = callback ?? null
    this.loadTarget = target
    // An image that is not on view yet takes the address at once, so that its window waits for the picture.
    if (this.isUnseen) {
      this.skinBefore ??= this.getSkin()
      this.setSkin(url)
    } else if (this.isGround) managerHub.uiManager.lastFrame.turnPage()
    managerHub.loaderManager.loadTexture(url, this.onOutPicComplete, this)
  }

  private get isUnseen(): boolean {
    const { component } = this
    return !!component && !!stage.screen && (!component.isShownIn(stage.root) || stage.screen.awaits(component))
  }

  /** Whether the image already shows another picture, on a good part of the screen. */
  private get isGround(): boolean {
    const { component } = this
    return !!component?.skin && component.width * component.height > stage.width * stage.height * GROUND
  }

  private onOutPicComplete(resource: Resource | null): void {
    // Screens place other nodes in the callback, so a missing file calls back too, and again when it has come after all.
    if (resource) this.setSkin(this.outPicUrl!)
    else if (this.skinBefore) this.setSkin(this.skinBefore)
    this.skinBefore = null
    this.loadCB?.call(this.loadTarget)
  }

  /** Shows a picture file, and hands the picture to the callback. */
  loadImage(url: string, callback?: Callback | null, target?: object): void {
    if (this.imageUrl && this.imageUrl !== url) managerHub.loaderManager.removeLoader(this.imageUrl, this.onImageComplete, this)
    this.imageUrl = url
    this.imageCB = callback ?? null
    this.imageTarget = target
    managerHub.loaderManager.loadTexture(url, this.onImageComplete, this)
  }

  private onImageComplete(resource: Resource | null): void {
    if (!resource) return
    const picture = resource.data as Picture
    this.setTexture(picture)
    if (this.imageCB && this.imageTarget) this.imageCB.call(this.imageTarget, picture)
  }

  setSkin(address: string): void {
    const { component } = this
    if (!component) return
    component.skin = address
    component.sourceSize = this.useSourceSize
    if (this.useSourceSize) this._size = null
  }

  /** The size of the picture, which may still be loading. */
  override getSize(): Point {
    const { component } = this
    return this.useSourceSize && component ? { x: component.width, y: component.height } : super.getSize()
  }

  setCommonSkin(name: string): void {
    this.setSkin(managerHub.pathManager.getCommonPic(name))
  }

  getSkin(): string {
    return this.component?.skin ?? ''
  }

  /** The image takes the size of its picture. */
  setSourceSize(flag: boolean): void {
    this.useSourceSize = flag
    if (this.component) this.component.sourceSize = flag
  }

  /** Borders that don't stretch: top, right, bottom, left. */
  setSizeGrid(grid: string): void {
    if (this.component) this.component.sizeGrid = grid
  }

  setColor(color: string): void {
    if (this.component) this.component.color = color
  }

  setTexture(picture: Picture | null): void {
    if (this.component) this.component.picture = picture
  }

  setGray(flag: boolean): void {
    if (this.component) this.component.gray = flag
  }

  setClickScale(flag: boolean): void {
    this.press ??= new PressScale(this)
    this.press.turn(flag)
  }

  setScaleParams(factor?: number): void {
    this.press ??= new PressScale(this)
    this.press.setFactor(factor)
  }

  override mousedown(): void {
    this.press?.down()
  }

  override mouseup(): void {
    this.press?.up()
  }

  clearImage(): void {
    if (this.removeSheetPic()) this.setSkin('')
    this.loadCB = null
    this.loadTarget = undefined
    if (this.imageUrl) {
      managerHub.loaderManager.removeLoader(this.imageUrl, this.onImageComplete, this)
      this.imageUrl = null
      this.setTexture(null)
      this.imageCB = null
      this.imageTarget = undefined
    }
    if (this.outPicUrl) {
      managerHub.loaderManager.removeLoader(this.outPicUrl, this.onOutPicComplete, this)
      this.outPicUrl = this.skinBefore = null
      this.setSkin('')
    }
  }

  override doClear(): void {
    this.useSourceSize = false
    this.press = null
    this.clearImage()
    super.doClear()
  }
}
