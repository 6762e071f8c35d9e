import { EventType } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { TUINode } from '#ui/kit/tuiNode'
import type { RowOf } from '#view'

type View = typeof import('./newsTickerView.view').default

const FOLDER = 'resources/ui/newsTickerView'
/** Speed in pixels per millisecond. */
const SPEED = 0.1
const FADE_MS = 300

/** Scrolls the server's news across a plate, one after the other. Hidden while there are none. */
export class NewsTickerView extends TUINode<RowOf<View, 'newsTickerView'>> {
  /** News to show; the first one is on the screen. */
  private readonly queue: string[] = []
  private isPlaying = false
  private viewportWidth = 0
  private textWidth = 0

  constructor() {
    super()
    this.loadSheet(
      `${FOLDER}/newsTickerView.atlas`,
      sheet => sheet && this.setHierarchy(`${FOLDER}/newsTickerView_newsTickerView.lh`),
    )
  }

  override initUI(): void {
    const { label } = this.ui
    const { x, y } = label.getPosition()
    const size = label.getSize()
    const viewport = managerHub.tCreator.createList()
    viewport.setName('viewport')
    viewport.setPosition(x, y)
    viewport.setSize(size.x, size.y)
    viewport.setTouchEnable(false)
    this.addNode(viewport)
    viewport.addNode(label)
    label.setPosition(0, 0)
    this.viewportWidth = size.x
    this.setName('newsTicker')
    this.hide()
    this.listen(dataHub.settingInfo, EventType.NewsTicker_AddMsg, this.addMessage)
  }

  private addMessage(text: string): void {
    this.queue.push(text)
    if (!this.isPlaying) this.play()
  }

  private play(): void {
    this.isPlaying = true
    this.putUp()
    this.playAlphaAnim(0, 1, FADE_MS, () => this.startTick(this.scroll))
    this.show()
  }

  private putUp(): void {
    const { label } = this.ui
    label.setString(this.queue[0])
    this.textWidth = label.getTextWidth()
    label.setSize(this.textWidth)
    label.setPosition(this.viewportWidth)
  }

  private scroll(elapsed: number): void {
    const label = this.ui.label.component!
    label.x -= elapsed * SPEED
    if (label.x > -this.textWidth) return
    this.queue.shift()
    if (this.queue.length > 0) this.putUp()
    else {
      this.stopTick(this.scroll)
      this.playAlphaAnim(1, 0, FADE_MS, this.onFadedOut, this)
    }
  }

  /** News that arrived during the fade-out start now. */
  private onFadedOut(): void {
    this.hide()
    this.isPlaying = false
    if (this.queue.length > 0) this.play()
  }
}
