import { managerHub } from '#hubs'
import type { TUIImage } from './tuiImage'
import type { TUINode } from './tuiNode'

/** A number as a row of pictures. */
export class ImageNumber {
  private _imgList: TUIImage[] = []
  private _numGrap = -1
  private _iconGrap = 2
  private _zmGrap = 2
  private _skinPath: string | null = null

  constructor(private readonly _parentNode: TUINode) {}

  getParentNode(): TUINode {
    return this._parentNode
  }

  /** Pixels between two pictures. */
  setNumGrap(gap: number): void {
    this._numGrap = gap
  }

  /** Pixels between the icon and the first character. */
  setIconGrap(gap: number): void {
    this._iconGrap = gap
  }

  /** Pixels before a unit or a point. */
  setZMGrap(gap: number): void {
    this._zmGrap = gap
  }

  /** What stands before each character in the pictures' addresses. */
  setSkinPath(prefix: string): void {
    this._skinPath = prefix
  }

  getNumSkin(character: string): string {
    return this._skinPath ? `${this._skinPath}${character}.png` : managerHub.pathManager.getCommonPic(`icon_nb${character}`)
  }

  setFight(value: number, short = false, withIcon = false): void {
    const text = short ? managerHub.commonUtil.getKMNumberStr(value) : String(value)
    let x = 0
    let middle = 0
    let used = 0
    if (withIcon) {
      const icon = this.next(used++, 'icon_zhanli')
      icon.setPosition(0, 0)
      const size = icon.getSize()
      x = size.x + this._iconGrap
      middle = size.y * 0.5
    }
    for (const character of text) {
      const image = this.next(used++, character)
      const size = image.getSize()
      if (short && !/\d/.test(character)) x += this._zmGrap - this._numGrap
      image.setPosition(x, middle - size.y * 0.5)
      x += size.x + this._numGrap
    }
    for (const image of this._imgList.slice(used)) image.hide()
  }

  private next(index: number, character: string): TUIImage {
    let image = this._imgList[index]
    if (!image) {
      image = managerHub.tCreator.createImage()
      this._imgList.push(image)
      this._parentNode.addNode(image)
    }
    image.show()
    image.setSourceSize(true)
    image.setSkin(this.getNumSkin(character))
    return image
  }

  dispose(): void {
    for (const image of this._imgList) image.dispose()
    this._imgList = []
  }
}
