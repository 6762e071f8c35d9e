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
  private _icon: TUIImage | null = null
  private _frames: readonly string[] = []
  private _sheetName = ''
  private _frameIndex = 0
  private _time = 0
  private _clickCB: Callback | null = null
  private _clickTarget: object | undefined

  constructor(
    private _type = CHAT_FACE,
    private _index = 1,
  ) {
    super()
    if (_type === CHAT_FACE) {
      this._frames = configHub.faceDataList.datas[_index] ?? []
      this._sheetName = managerHub.pathManager.getFacePath()
    }
    this.setHierarchy(PREFAB)
  }

  override initUI(): void {
    const icon = this.getChildByName('icon', 'Image')
    icon.setAnchor(0.5, 0.5)
    icon.hide()
    icon.setZTop()
    this._icon = icon
    const size = this._type === CHAT_FACE ? 50 : 100
    this.setSize(size, size)
    this._frameIndex = this._time = 0
    this.startTick(this.onTick)
    this.addTouchCallBack(this.onTap, this)
  }

  setClickCallBack(callback: Callback, target?: object): void {
    this._clickCB = callback
    this._clickTarget = target
  }

  private onTap(): void {
    this._clickCB?.call(this._clickTarget, this._index, this)
  }

  private onTick(elapsed: number): void {
    this._time += elapsed
    if (this._time <= FRAME_TIME) return
    this._time = 0
    const frame = this._frames[this._frameIndex]
    if (!frame) return
    this._icon?.loadSheetPic(this._sheetName, frame, this.showIcon, this, true)
    this._frameIndex = (this._frameIndex + 1) % this._frames.length
  }

  private showIcon(): void {
    this._icon?.show()
  }

  override dispose(): void {
    this.stopTick(this.onTick)
    this._icon = this._clickCB = null
    this._frames = []
    super.dispose()
  }
}
