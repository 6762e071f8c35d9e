import { Node2D } from '#engine'
import { managerHub } from '#hubs'

const COLOUR = '#fff4d8'
/** Real milliseconds. */
const TIME = 450

/** Light that floods the field and fades: behind it, one gate gives way to the next. */
export class ChapterLight {
  private readonly node = new Node2D()
  private left = 0

  show(): void {
    const { uiManager, tickManager } = managerHub
    const { width, height } = uiManager.sceneLayer
    uiManager.sceneLayer.addChild(this.node)
    this.node.drawRect(0, 0, width, height, COLOUR)
    this.node.alpha = 1
    this.left = TIME
    tickManager.addTick(this.tick, this)
  }

  private tick(elapsed: number): void {
    this.left -= elapsed
    if (this.left > 0) this.node.alpha = (this.left / TIME) ** 2
    else this.hide()
  }

  hide(): void {
    this.node.detach()
    managerHub.tickManager.removeTick(this.tick, this)
  }
}
