import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { Node2D, stage } from '#engine'
import { dataHub, managerHub } from '#hubs'

const BLACK_FRAMES = 8
const FADE = 0.05

/** A black sheet that hides the change between two views of the island war, then fades. */
export class IslandwarPassView {
  private readonly box = new Node2D()
  private alpha = 0
  private count = 0

  constructor(layer: Node2D) {
    const { box } = this
    box.alpha = 0
    box.touchThrough = true
    layer.addChild(box)
    box.setEdges({ left: 0, right: 0, top: 0, bottom: 0 })
    box.drawRect(0, 0, box.width, box.height, UIConst.color_black)
    managerHub.tickManager.addTick(this.onTick, this)
    // Without this, the new view would flash up before it gets dark.
    stage.screen?.keepFrame('scene', { part: () => this.count === 0 && !this.hasToWait })
  }

  private get hasToWait(): boolean {
    return dataHub.videoList.isPlayingVideo || managerHub.uiManager.hasShowPanel(PanelId.arenaWinFailPanel)
  }

  private onTick(): void {
    const { box } = this
    if (this.hasToWait) {
      box.touchEnabled = false
      box.touchThrough = true
      return
    }
    box.touchEnabled = true
    box.touchThrough = false
    this.count++
    if (this.count === 1) this.alpha = 1
    if (this.count > BLACK_FRAMES) this.alpha -= FADE
    box.alpha = this.alpha
    // Twenty steps of 0.05 do not end at exactly 0.
    if (this.alpha > 1e-9) return
    managerHub.tickManager.removeTick(this.onTick, this)
    box.destroy()
  }
}
