import { EventType as E } from '#config/eventType.table'
import type { Point2 } from '#core/math/geometry'
import { FakeMoveAction } from './fakeMoveAction'
import { SceneObjInfo } from './sceneObjInfo'
import { WalkAction } from './walkAction'

/** Scene units a second. */
export const WALK_SPEED = 2

/** A scene object that can walk. */
export class WalkObjInfo extends SceneObjInfo {
  speed = WALK_SPEED
  /** A path walk or a fake move runs. */
  isWalking = false
  /** A timed straight move runs. */
  isMoving = false

  private walkAction: WalkAction | null = null
  private fakeMoveAction: FakeMoveAction | null = null

  /** Walks along ground points, whose y is the depth z. The callback is called on its target at the last one. */
  setPath(points: readonly Point2[], callBack?: ((walker: this) => void) | null, target?: object): void {
    this.walkAction ??= new WalkAction(this)
    this.walkAction.doWalk(points, (callBack ?? null) as ((walker: WalkObjInfo) => void) | null, target)
  }

  doFakeMove(dx: number, dz: number, timeMs: number, callBack?: (() => void) | null, target?: object): void {
    this.fakeMoveAction ??= new FakeMoveAction(this)
    this.fakeMoveAction.doMove(dx, dz, timeMs, callBack ?? null, target)
  }

  walkStart(): void {
    this.event(E.Scene_Walk_Start)
  }

  walkComplete(): void {
    this.event(E.Scene_Walk_Complete)
  }

  /** The figure then stands, even if it did not walk. So an attack stops only who walks, or its motion could be cut off. */
  walkStop(): void {
    this.walkAction?.walkStop()
  }

  updateSpeed(speed: number): void {
    this.speed = speed
  }

  /** A pending fake move completes and calls back. */
  walkRest(): void {
    this.walkAction?.reset()
    this.fakeMoveAction?.complete()
  }

  override reset(): void {
    this.speed = WALK_SPEED
    this.isWalking = false
    this.isMoving = false
    // A removed object has not arrived anywhere, so the callback must not run.
    this.fakeMoveAction?.forgetCallBack()
    this.walkRest()
    super.reset()
  }

  override dispose(): void {
    super.dispose()
    this.walkRest()
    this.walkAction = null
    this.fakeMoveAction = null
  }
}
