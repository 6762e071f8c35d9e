import { configHub, managerHub } from '#hubs'
import type { Layout } from '#view'
import type { Callback } from './nodeTouch'
import type { TUIImage } from './tuiImage'
import { TUINode } from './tuiNode'

const PREFAB = 'resources/ui/chatFaceView/chatFaceView_item.lh'
const FRAME_TIME = 100
const CHAT_FACE = 1

/** An animated face, in the list to choose from or within a chat line. */
export class ChatFaceItem extends TUINode<Layout<'icon:img'>> {
  private icon: TUIImage | null = null
  private frames: readonly string[] = []
  private sheetName = ''
  private frameIndex = 0
  private _time = 0
  private clickCB: Callback | null = null
  private clickTarget: object | undefined

  constructor(
    private _type = CHAT_FACE,
    private index = 1,
  ) {
    super()
    if (_type === CHAT_FACE) {
      this.frames = configHub.faceDataList.datas[index] ?? []
      this.sheetName = managerHub.pathManager.getFacePath()
    }
    this.setHierarchy(PREFAB)
  }

  override initUI(): void {
    const icon = this.getChildByName('icon', 'Image')
    icon.setAnchor(0.5, 0.5)
    icon.hide()
    icon.setZTop()
    this.icon = icon
    const size = this._type === CHAT_FACE ? 50 : 100
    this.setSize(size, size)
    this.frameIndex = this._time = 0
    this.startTick(this.onTick)
    this.addTouchCallBack(this.onTap, this)
  }

  setClickCallBack(callback: Callback, target?: object): void {
    this.clickCB = callback
    this.clickTarget = target
  }

  private onTap(): void {
    this.clickCB?.call(this.clickTarget, this.index, this)
  }

  private onTick(elapsed: number): void {
    this._time += elapsed
    if (this._time <= FRAME_TIME) return
    this._time = 0
    const frame = this.frames[this.frameIndex]
    if (!frame) return
    this.icon?.loadSheetPic(this.sheetName, frame, this.showIcon, this, true)
    this.frameIndex = (this.frameIndex + 1) % this.frames.length
  }

  private showIcon(): void {
    this.icon?.show()
  }

  override dispose(): void {
    this.stopTick(this.onTick)
    this.icon = this.clickCB = null
    this.frames = []
    super.dispose()
  }
}
