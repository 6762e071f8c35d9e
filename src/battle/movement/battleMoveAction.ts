import { getVector3Distance, type Point3 } from '#core/math/geometry'
import type { WalkObjInfo } from './walkObjInfo'

/** A straight move within a time: a dash, a knock-back, a pull. Its steps run on real time, its limit on the battle clock. */
export class BattleMoveAction {
  private readonly current: Point3 = { x: 0, y: 0, z: 0 }
  private readonly target: Point3 = { x: 0, y: 0, z: 0 }
  private endTime = 0
  private speed = 0
  private facing = 0

  constructor(private readonly owner: WalkObjInfo) {}

  /** With a `facing` of 0 the owner keeps its direction. */
  play(target: Point3, seconds: number, facing: number): void {
    const { owner } = this
    copy(target, this.target)
    copy(owner.position, this.current)
    this.facing = facing
    this.endTime = owner.sceneInfo.battleTimeSec + seconds * 1000
    this.speed = seconds > 0 ? getVector3Distance(this.current, target) / seconds : 0
    owner.isMoving = true
    owner.sceneInfo.ticks.addTick(this.tick, this)
  }

  reset(): void {
    this.owner.sceneInfo.ticks.removeTick(this.tick, this)
    this.owner.isMoving = false
  }

  private tick(): void {
    const { owner, current, target } = this
    const distance = getVector3Distance(current, target)
    if (owner.sceneInfo.battleTimeSec < this.endTime && distance > 0) {
      const share = (this.speed * owner.sceneInfo.frameTime) / 1000 / distance
      current.x += (target.x - current.x) * share
      current.y += (target.y - current.y) * share
      current.z += (target.z - current.z) * share
      owner.setPosition(current.x, current.z)
      return
    }
    if (this.facing !== 0) owner.setTargetX(this.facing)
    owner.setPosition(target.x, target.z)
    this.reset()
  }
}

function copy(from: Point3, to: Point3): void {
  to.x = from.x
  to.y = from.y
  to.z = from.z
}
