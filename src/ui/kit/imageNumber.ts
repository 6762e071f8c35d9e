import { managerHub } from '#hubs'
import type { TUIImage } from './tuiImage'
import type { TUINode } from './tuiNode'

/** A number as a row of pictures. */
export class ImageNumber {
  private imgList: TUIImage[] = []
  private numGap = -1
  private iconGap = 2
  private zmGap = 2
  private skinPath: string | null = null

  constructor(private readonly parentNode: TUINode) {}

  getParentNode(): TUINode {
    return this.parentNode
  }

  /** Pixels between two pictures. */
  setNumGrap(gap: number): void {
    this.numGap = gap
  }

  /** Pixels between the icon and the first character. */
  setIconGrap(gap: number): void {
    this.iconGap = gap
  }

  /** Pixels before a unit or a point. */
  setZMGrap(gap: number): void {
    this.zmGap = gap
  }

  /** What stands before each character in the pictures' addresses. */
  setSkinPath(prefix: string): void {
    this.skinPath = prefix
  }

  getNumSkin(character: string): string {
    return this.skinPath ? `${this.skinPath}${character}.png` : managerHub.pathManager.getCommonPic(`icon_nb${character}`)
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
      x = size.x + this.iconGap
      middle = size.y * 0.5
    }
    for (const character of text) {
      const image = this.next(used++, character)
      const size = image.getSize()
      if (short && !/\d/.test(character)) x += this.zmGap - this.numGap
      image.setPosition(x, middle - size.y * 0.5)
      x += size.x + this.numGap
    }
    for (const image of this.imgList.slice(used)) image.hide()
  }

  private next(index: number, character: string): TUIImage {
    let image = this.imgList[index]
    if (!image) {
      image = managerHub.tCreator.createImage()
      this.imgList.push(image)
      this.parentNode.addNode(image)
    }
    image.show()
    image.setSourceSize(true)
    image.setSkin(this.getNumSkin(character))
    return image
  }

  dispose(): void {
    for (const image of this.imgList) image.dispose()
    this.imgList = []
  }
}
