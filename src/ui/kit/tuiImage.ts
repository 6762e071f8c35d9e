import { type Image2D, type Picture, type Point, stage } from '#engine'
import type { Resource } from '#engine/services'
import { configHub, managerHub } from '#hubs'
import type { Layout } from '#view'
import type { Callback } from './nodeTouch'
import { PressScale } from './pressScale'
import { TUINode } from './tuiNode'

/** The part of the screen from which on a picture is the ground of a page, or its banner. */
const GROUND = 1 / 6

/**
 * A picture: of the common sheet, of a shared sheet that is loaded on demand, or of a file of its own. It
 * releases a loaded picture when it gets another of the same kind or is cleared.
 */
export class TUIImage<V extends Layout = Layout> extends TUINode<V> {
  declare component: Image2D | null
  private _sheetName: string | null = null
  private _picName: string | null = null
  private _loadCB: Callback | null = null
  private _loadTarget: object | undefined
  private _useSourceSize = false
  private _outPicUrl: string | null = null
  /** Shown again if the file that has taken its place is missing. */
  private _skinBefore: string | null = null
  private _imageUrl: string | null = null
  private _imageCB: Callback | null = null
  private _imageTarget: object | undefined
  private press: PressScale | null = null

  override initPool(): void {
    this._sign = 'TUIImage'
  }

  /** A picture of a shared sheet. The callback may run before this returns. */
  loadSheetPic(sheetName: string, picName: string, callback?: Callback | null, target?: object, useSourceSize = false): void {
    if (sheetName === this._sheetName && picName === this._picName) return
    this.removeSheetPic()
    this._useSourceSize = useSourceSize
    this._sheetName = sheetName
    this._picName = picName
    this._loadCB = callback ?? null
    this._loadTarget = target
    if (this.isUnseen) this.showSheetPic()
    configHub.spriteSheetList.loadSprite(sheetName, picName, this.onSheetComplete, this)
  }

  private showSheetPic(): void {
    this.setSkin(managerHub.pathManager.getAtlasOnce(this._sheetName!, this._picName!))
  }

  private onSheetComplete(): void {
    this.showSheetPic()
    this._loadCB?.call(this._loadTarget)
  }

  private removeSheetPic(): boolean {
    if (!this._sheetName || !this._picName) return false
    configHub.spriteSheetList.removeSprite(this._sheetName, this._picName, this.onSheetComplete, this)
    this._sheetName = this._picName = null
    return true
  }

  /** A picture file. */
  loadOutPic(url: string, callback?: Callback | null, target?: object): void {
    if (this._outPicUrl && this._outPicUrl !== url)
      managerHub.loaderManager.removeLoader(this._outPicUrl, this.onOutPicComplete, this)
    this._outPicUrl = url
    this._loadCB = callback ?? null
    this._loadTarget = target
    // A window shows itself once the pictures of its nodes are there, so nobody sees the one before.
    if (this.isUnseen) {
      this._skinBefore ??= this.getSkin()
      this.setSkin(url)
    } else if (this.isGround) managerHub.uiManager.turnPage()
    managerHub.loaderManager.loadTexture(url, this.onOutPicComplete, this)
  }

  private get isUnseen(): boolean {
    const { component } = this
    return !!component && !!stage.screen && (!component.isShownIn(stage.root) || stage.screen.awaits(component))
  }

  /** It shows another picture already, on a good part of the screen. */
  private get isGround(): boolean {
    const { component } = this
    return !!component?.skin && component.width * component.height > stage.width * stage.height * GROUND
  }

  private onOutPicComplete(resource: Resource | null): void {
    // Screens place other nodes in the callback, so a missing file calls back too, and again when it has come after all.
    if (resource) this.setSkin(this._outPicUrl!)
    else if (this._skinBefore) this.setSkin(this._skinBefore)
    this._skinBefore = null
    this._loadCB?.call(this._loadTarget)
  }

  /** A picture file that the callback gets too. */
  loadImage(url: string, callback?: Callback | null, target?: object): void {
    if (this._imageUrl && this._imageUrl !== url)
      managerHub.loaderManager.removeLoader(this._imageUrl, this.onImageComplete, this)
    this._imageUrl = url
    this._imageCB = callback ?? null
    this._imageTarget = target
    managerHub.loaderManager.loadTexture(url, this.onImageComplete, this)
  }

  private onImageComplete(resource: Resource | null): void {
    if (!resource) return
    const picture = resource.data as Picture
    this.setTexture(picture)
    if (this._imageCB && this._imageTarget) this._imageCB.call(this._imageTarget, picture)
  }

  setSkin(address: string): void {
    const { component } = this
    if (!component) return
    component.skin = address
    component.sourceSize = this._useSourceSize
    if (this._useSourceSize) this._size = null
  }

  /** The size of the picture, which may still be loading. */
  override getSize(): Point {
    const { component } = this
    return this._useSourceSize && component ? { x: component.width, y: component.height } : super.getSize()
  }

  setCommonSkin(name: string): void {
    this.setSkin(managerHub.pathManager.getCommonPic(name))
  }

  getSkin(): string {
    return this.component?.skin ?? ''
  }

  /** The image takes the size of its picture. */
  setSourceSize(flag: boolean): void {
    this._useSourceSize = flag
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
    this._loadCB = null
    this._loadTarget = undefined
    if (this._imageUrl) {
      managerHub.loaderManager.removeLoader(this._imageUrl, this.onImageComplete, this)
      this._imageUrl = null
      this.setTexture(null)
      this._imageCB = null
      this._imageTarget = undefined
    }
    if (this._outPicUrl) {
      managerHub.loaderManager.removeLoader(this._outPicUrl, this.onOutPicComplete, this)
      this._outPicUrl = this._skinBefore = null
      this.setSkin('')
    }
  }

  override doClear(): void {
    this._useSourceSize = false
    this.press = null
    this.clearImage()
    super.doClear()
  }
}
