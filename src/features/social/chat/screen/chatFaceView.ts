import { EventType } from '#config/eventType.table'
import { stage, type Touch } from '#engine'
import { dataHub } from '#hubs'
import { ChatFaceItem } from '#ui/kit/chatFaceItem'
import { fillList } from '#ui/kit/listFill'
import { SheetNode } from '#ui/kit/sheetNode'

type View = typeof import('#ui/cells/chatFaceView.view').default

export const FACE_KIND = 1
const FACES = Array.from({ length: 40 }, (_, index) => index)
const CELL = 50

/** The emojis to choose from. A tap outside requests to close the view and also reaches the node below it. */
export class ChatFaceView extends SheetNode<View> {
  constructor() {
    super()
    this.loadView('chatFaceView')
  }

  override initUI(): void {
    const { chatInfo } = dataHub
    stage.root.on('press', this.onPress, this)
    this.own({ dispose: () => stage.root.off('press', this.onPress, this) })
    this.ui.bg.setTouchEnable(true)
    const face = (index: number) => {
      const item = new ChatFaceItem(FACE_KIND, index)
      item.setClickCallBack(() => chatInfo.faceClick([FACE_KIND, index]))
      return item
    }
    fillList(this.ui.listView, FACES, face, [CELL, CELL], { perFrame: FACES.length })
  }

  private onPress({ target }: Touch): void {
    if (!this.component?.contains(target)) dataHub.chatInfo.event(EventType.Chat_FaceView_Close)
  }
}
