import type { RoleInfo } from '#battle/fighter/roleInfo'
import type { Point3 } from '#core/math/geometry'
import type { Point } from '#engine'
import { managerHub } from '#hubs'
import { SceneUIObj } from '../sceneUIObj'
import { assign, point } from '../values'

/** Units above the feet, for a figure whose row adds nothing. */
const HEIGHT = 2

const head = point(0)
const onScreen: Point = { x: 0, y: 0 }

/** An overlay that follows a point above the head of a fighter. */
export abstract class FighterOverlay extends SceneUIObj {
  protected info!: RoleInfo
  private offsetY = 0

  protected follow(info: RoleInfo): void {
    this.info = info
    this.offsetY = HEIGHT + (info.figureTmp?.bulletSpeed ?? 0)
  }

  protected placeOverHead(feet: Readonly<Point3>, offsetX: number): void {
    // A buff may enlarge the figure.
    const growth = Math.abs(this.info.getTrueScale().y) / (this.info.figureTmp?.scale.y ?? 1)
    assign(head, feet.x, feet.y + this.offsetY * growth, feet.z)
    managerHub.commonUtil.worldPosToUI2DPos(head, undefined, onScreen)
    this.setPosition(onScreen.x + offsetX, onScreen.y)
  }
}
