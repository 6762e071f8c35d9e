import type { WalkObjInfo } from './walkObjInfo'

const MAX_HEIGHT = 5

/** A knock-up, on real time. In the air the owner is held above the point of the latest start. */
export class BehitFlyAction {
  private isFlying = false
  private startTime = 0
  private groundX = 0
  private groundZ = 0
  private height = 0
  private speed = 0
  private acceleration = 0
  private jerk = 0

  constructor(private readonly owner: WalkObjInfo) {}

  play(speedAdd: number, acceleration: number, jerk: number, minIntervalMs: number): void {
    const { owner } = this
    const { battleTimeSec, ticks } = owner.sceneInfo
    if (this.isFlying && battleTimeSec - this.startTime < minIntervalMs) return
    this.speed += speedAdd
    this.acceleration = acceleration
    this.jerk = jerk
    this.groundX = owner.position.x
    this.groundZ = owner.position.z
    if (owner.position.y === 0) this.height = 0
    this.isFlying = true
    owner.__obj?.updateShadow(false)
    this.startTime = battleTimeSec
    ticks.addTick(this.tick, this)
  }

  /** Lands the owner. */
  reset(): void {
    if (!this.isFlying) return
    const { owner } = this
    this.isFlying = false
    this.height = 0
    this.speed = 0
    owner.setPosition(owner.position.x, owner.position.z, 0)
    owner.__obj?.updateShadow(true)
    owner.sceneInfo.ticks.removeTick(this.tick, this)
  }

  private tick(): void {
    if (this.height < 0) {
      this.reset()
      return
    }
    const seconds = this.owner.sceneInfo.frameTime / 1000
    this.height = Math.min(this.height + this.speed * seconds, MAX_HEIGHT)
    this.speed += this.acceleration * seconds
    this.acceleration += this.jerk * seconds
    this.owner.setPosition(this.groundX, this.groundZ, this.height)
  }
}
