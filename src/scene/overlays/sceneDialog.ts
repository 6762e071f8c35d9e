import type { RoleInfo } from '#battle/fighter/roleInfo'
import type { Point3 } from '#core/math/geometry'
import { setFields } from '#core/record'
import { text } from '#core/text/yuyanbaoManager'
import { Image2D, Label } from '#engine'
import { managerHub } from '#hubs'
import { FighterOverlay } from './fighterOverlay'

const WIDTH = 271
const HEIGHT = 134
const TEXT = { x: 35, y: 30, width: 200, height: 54 }
/** From the fighter's middle to the bubble's lower right corner. */
const OFFSET_X = 31
/** A monster speaks once it has come in as far as this. */
const SPEAK_AT_X = 3
/** The pop, in scale a frame. */
const GROW = 0.25
const SHRINK = 0.15
const PEAK = 1.1

/** The speech bubble of a gate monster. */
export class SceneDialog extends FighterOverlay {
  override name = 'sceneDialog'
  private readonly bubble = this.addChild(new Image2D())
  readonly label = this.addChild(new Label())
  private isShrinking = false

  constructor() {
    super()
    this.setSize(WIDTH, HEIGHT)
    this.setAnchor(1, 1)
    this.bubble.skin = managerHub.pathManager.getOutPic('guaiwuqipao001')
    this.bubble.setSize(WIDTH, HEIGHT)
    setFields(this.label, { ...TEXT, wordWrap: true, valign: 'middle', fontSize: 20, color: 0x7d4e32 })
    this.hide()
  }

  setDialog(info: RoleInfo): void {
    this.follow(info)
    this.label.text = text(info.showDialog() ?? 0)
  }

  onUpdatePosition(feet: Readonly<Point3>): void {
    if (!this.visible && this.info.getPosition().x <= SPEAK_AT_X) {
      this.show()
      this.scale = 0
      managerHub.tickManager.addTick(this.popTick, this)
    }
    this.placeOverHead(feet, OFFSET_X)
  }

  private popTick(): void {
    if (!this.isShrinking) {
      this.scale += GROW
      this.isShrinking = this.scale > PEAK
      return
    }
    this.scale = Math.max(this.scale - SHRINK, 1)
    if (this.scale === 1) managerHub.tickManager.removeTick(this.popTick, this)
  }

  protected override disposed(): void {
    managerHub.tickManager.removeTick(this.popTick, this)
  }
}
