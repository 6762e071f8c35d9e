import type { Layout } from '#view'
import type { PathsOfType } from '../kit/components'
import type { Callback } from '../kit/nodeTouch'
import type { TUIImage } from '../kit/tuiImage'
import type { TUINode } from '../kit/tuiNode'
import { TabButton } from './tabButton'

/** A tab with a picture, and a mark while it is in front. */
export class SprTabBtn<V extends Layout = Layout, Data = number> extends TabButton<V, Data> {
  private picture: TUIImage | null = null
  private mark: TUINode | null = null
  private skin: string | null = null
  private sheet: string | null = null
  private sheetPicture = ''

  constructor(setData?: Callback | null, target?: object) {
    super()
    this.setCallBack(setData, target)
  }

  /** The upper right edge of the round pictures in the foot of a page, which are narrower than their tabs. */
  protected get dotAt(): readonly [x: number, y: number] {
    return [93, 7]
  }

  override initUI(): void {
    this.take('btn' as PathsOfType<V, 'Image'>, 'select' as PathsOfType<V, 'Image'>)
  }

  /** The names under which a prefab has its picture and its mark. */
  protected take(picture: PathsOfType<V, 'Image'>, mark: PathsOfType<V, 'Image'>): void {
    this.picture = this.getChildByName(picture, 'Image')
    this.mark = this.getChildByName(mark)
    this.updateSkin()
    this.updatePicture()
    if (this.isSelected !== undefined) this.updateSelect()
    this.tellData()
  }

  private updateSkin(): void {
    if (this.skin) this.picture?.setSkin(this.skin)
  }

  private updatePicture(): void {
    if (this.sheet) this.picture?.loadSheetPic(this.sheet, this.sheetPicture)
  }

  override setData(data: Data): void {
    super.setData(data)
    this.showRedDots(...this.dotAt)
  }

  /** Without a sheet the picture does not change. */
  setSpr(sheet: string | null | undefined, picture: string): void {
    if (!sheet) return
    this.sheet = sheet
    this.sheetPicture = picture
    this.updatePicture()
  }

  override setSkin(skin: string | null | undefined): void {
    if (!skin) return
    this.skin = skin
    this.updateSkin()
  }

  override updateSelect(): void {
    this.mark?.setVisible(!!this.isSelected)
  }

  override setGray(flag: boolean): void {
    super.setGray(flag)
    this.updateGray()
  }

  updateGray(): void {
    this.picture?.setGray(this.isGray)
  }
}
