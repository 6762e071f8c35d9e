import { getDegrees, type Point3 } from '#core/math/geometry'
import { setFields } from '#core/record'
import { managerHub } from '#hubs'
import { assign, point } from '../values'
import { Tl3DEffect } from './tl3DEffect'

/** Units a second, for a row that names none. */
const DEFAULT_SPEED = 6
/** An arc takes as long as a straight flight over this distance. */
const ARC_DISTANCE = 3
/** Degrees by which a bullet on an arc is rolled. */
const ARC_ROLL = 75
const NO_DISTANCE = 0.0001

/** An effect that flies from one point of its parent to another and ends there. */
export class BulletEffect extends Tl3DEffect {
  static override readonly KEY = 'BulletEffect'

  protected override readonly poolKey = BulletEffect.KEY
  private readonly start = point(0)
  private readonly target = point(0)
  private isAimed = false
  private isCurved = false
  private isHeld = false
  private yaw = 0
  /** Length of the flight, measured on the ground. */
  private distance = 0
  /** Units a second. */
  private groundSpeed = 0
  private climbSpeed = 0
  private climbAcceleration = 0
  /** Milliseconds. */
  private flightTime = 0
  private delay = 0
  /** Milliseconds until the start; afterwards the time flown, negative. */
  private countdown = 0

  /** Call it before `play`. */
  initTarget(start: Readonly<Point3>, target: Readonly<Point3>): void {
    this.isAimed = true
    assign(this.start, start.x, start.y, start.z)
    assign(this.target, target.x, target.y, target.z)
    this.yaw = getDegrees(start.x, start.z, target.x, target.z) - 90
    this.setRotation(0, this.yaw, 0)
    this.distance = Math.hypot(target.x - start.x, target.z - start.z)
    if (this.figure.bulletSpeed === 0) setFields(this.figure, { bulletSpeed: DEFAULT_SPEED })
    this.groundSpeed = this.figure.bulletSpeed
    const seconds = this.distance / this.groundSpeed
    this.flightTime = seconds * 1000
    this.climbSpeed = seconds > 0 ? (target.y - start.y) / seconds : 0
  }

  /** Makes the flight an arc. Call it after `initTarget`. */
  setNeedCurve(height = 15): void {
    const seconds = ARC_DISTANCE / this.figure.bulletSpeed
    const half = seconds / 2
    this.isCurved = true
    this.flightTime = seconds * 1000
    this.groundSpeed = this.distance / seconds
    this.climbSpeed = height / half
    this.climbAcceleration = -this.climbSpeed / half
    this.setRotation(0, this.yaw, -ARC_ROLL)
  }

  /** Milliseconds of the battle clock before the flight begins. */
  setDelayTime(delay: number): void {
    this.delay = delay
  }

  /** The flight waits for `doMove`. */
  setDelayMove(): void {
    this.isHeld = true
  }

  doMove(): void {
    this.fly(0)
  }

  override play(lifeTime = 0): void {
    if (this.isPlaying) return
    this.setPosition(this.start.x, this.start.y, this.start.z)
    super.play(lifeTime)
  }

  protected override startClocks(elapsed: number): void {
    super.startClocks(elapsed)
    if (!this.isHeld) this.fly(this.delay)
  }

  private fly(delay: number): void {
    if (!this.isAimed) return
    this.countdown = delay
    managerHub.tickManager.addTick(this.moveTick, this, this.battleType)
  }

  private moveTick(elapsed: number): void {
    const { start, target } = this
    this.countdown -= elapsed
    if (this.countdown > 0) return
    if (-this.countdown >= this.flightTime) {
      this.setPosition(target.x, target.y, target.z)
      this.doEnd()
      return
    }
    const seconds = elapsed / 1000
    if (this.isCurved) {
      this.climbSpeed += this.climbAcceleration * seconds
      this.setRotation(0, this.yaw, this.climbSpeed >= 0 ? -ARC_ROLL : ARC_ROLL)
    }
    const dx = target.x - start.x
    const dz = target.z - start.z
    if (Math.abs(dx) <= NO_DISTANCE && Math.abs(dz) <= NO_DISTANCE) return
    const share = (this.groundSpeed * seconds) / this.distance
    this.setPosition(this.x + dx * share, this.y + this.climbSpeed * seconds, this.z + dz * share)
  }

  protected override doClear(): void {
    this.isAimed = this.isCurved = this.isHeld = false
    this.delay = 0
    assign(this.start, 0, 0, 0)
    managerHub.tickManager.removeTick(this.moveTick, this)
    super.doClear()
  }
}
