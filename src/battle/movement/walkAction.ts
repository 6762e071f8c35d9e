import type { Point2 } from '#core/math/geometry'
import type { WalkObjInfo } from './walkObjInfo'

const NO_PATH: readonly Point2[] = []

/** A walk along ground points at the owner's speed, facing each leg. */
export class WalkAction {
  private path = NO_PATH
  private leg = 0
  // Not rounded like the owner's position, or a slow walk would never move.
  private x = 0
  private z = 0
  private callBack: ((walker: WalkObjInfo) => void) | null = null
  private target: object | undefined = undefined

  constructor(private readonly owner: WalkObjInfo) {}

  doWalk(points: readonly Point2[], callBack: ((walker: WalkObjInfo) => void) | null, target?: object): void {
    if (points.length === 0) return
    const { owner } = this
    this.path = points
    this.leg = 0
    this.callBack = callBack
    this.target = target
    this.x = owner.position.x
    this.z = owner.position.z
    owner.isWalking = true
    this.faceLeg()
    owner.walkStart()
    owner.sceneInfo.observer.walkStarted(owner, points)
    owner.sceneInfo.ticks.addTick(this.tick, this)
  }

  walkStop(fireEvent = true): void {
    const { owner } = this
    if (this.leg < this.path.length) owner.sceneInfo.observer.walkStopped(owner)
    this.reset()
    owner.isWalking = false
    if (fireEvent) owner.walkComplete()
  }

  reset(): void {
    this.owner.sceneInfo.ticks.removeTick(this.tick, this)
    this.path = NO_PATH
    this.callBack = null
    this.target = undefined
  }

  /** A frame takes whole steps of real time: at battle speed 1.5 as many as at 2. */
  private tick(): void {
    const { owner, path } = this
    const { frameTime, battleSpeed } = owner.sceneInfo
    const length = (Math.max(owner.speed, 0) * frameTime) / 1000
    for (let left = Math.max(1, Math.ceil(battleSpeed)); left > 0 && this.leg < path.length; left--) this.advance(length)
    owner.setPosition(this.x, this.z)
    if (this.leg < path.length) return
    const { callBack, target } = this
    owner.walkStop()
    callBack?.call(target, owner)
  }

  private advance(length: number): void {
    const point = this.path[this.leg]
    const dx = point.x - this.x
    const dz = point.y - this.z
    const distance = Math.sqrt(dx * dx + dz * dz)
    if (distance > length) {
      this.x += (dx * length) / distance
      this.z += (dz * length) / distance
      return
    }
    this.x = point.x
    this.z = point.y
    if (++this.leg < this.path.length) this.faceLeg()
  }

  private faceLeg(): void {
    this.owner.setTargetX(this.path[this.leg].x > this.x ? 1 : -1)
  }
}
