import { SceneConst } from '#config/battle/sceneConst.table'
import type { Point3 } from '#core/math/geometry'
import { platform } from '#core/platform'
import type { Pooled } from '#core/poolManager'
import { stage, startSettings } from '#engine'
import type { Node3D } from '#engine/3d/index'
import { configHub, dataHub, managerHub } from '#hubs'
import { TlModel } from '../models/tlModel'
import { assign, point } from '../values'

const COIN_FIGURE = 5001
/** Coins land within so many units of the middle; past `LEFT_EDGE` they are off the screen. */
const FIELD = 4
const LEFT_EDGE = -4.5
/** Degrees about x of a coin that lies on the ground. */
const LYING = -80
/** Milliseconds between the coins of one death. */
const DROP_INTERVAL = 50

/** The throw has its own unit of time; this much of it passes in a millisecond. */
const TIME_STEP = 0.06 / 33
const THROW_TIME = 1.8
const GRAVITY = -11

/** Milliseconds. */
const HOP_TIME = 14 * 33
const HANG_TIME = 200
const WAIT_PER_UNIT = 150
/** A hop rises slower and comes down faster than its speed by this factor. */
const HOP_EASE = 0.9
const HOP_SCALE = 1.2
/** Degrees and units a millisecond. The slide keeps pace with the ground's picture. */
const SPIN = 15 / 33
const SLIDE_SPEED = SceneConst.MAP_MOVE_SPEED * 9.1
const FLIGHT_FRAMES = 17

const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)

/** One coin: thrown out of an enemy, it lies on the ground until it hops, slides off with the map and flies to the top. */
export class SceneDrop implements Pooled {
  static readonly KEY = 'SceneDrop'

  readonly destroyed = false
  private readonly model = new TlModel('dropObj')
  private phase: 'throw' | 'floor' | 'hop' | 'slide' | 'fly' | 'done' = 'throw'
  private readonly position = point(0)
  /** Units for each unit of the throw's time; after the throw, units a frame. */
  private readonly velocity = point(0)
  private readonly flyEnd = point(0)
  /** When the throw starts, on the battle clock. */
  private dropTime = 0
  private flightTime = 0
  private rotation = LYING
  private hopHeight = 0
  private wait = 0
  private hang = 0

  constructor() {
    const figure = configHub.figureTemplateList.getInfo(COIN_FIGURE)
    if (!figure) return
    this.model.setResInfo(figure)
    this.model.startLoad()
  }

  setParent(parent: Node3D): void {
    parent.addChild(this.model)
  }

  /** Aims the throw of a death's `index`th coin. The coin is hidden until it starts. */
  setFallPoint(start: Readonly<Point3>, index: number, clock: number): void {
    const side = platform.random() < 0.5 ? -1 : 1
    const x = clamp(start.x + side * 3 * platform.random(), -FIELD, FIELD)
    const depth = side * platform.random()
    this.phase = 'throw'
    this.dropTime = clock + DROP_INTERVAL * index
    this.flightTime = 0
    assign(this.position, start.x, 0, start.z)
    assign(this.velocity, (x - start.x) / THROW_TIME, -0.4 * GRAVITY * THROW_TIME, depth / THROW_TIME)
    this.lieDown()
    this.model.setVisible(false)
  }

  jumpToFloor(elapsed: number, clock: number): void {
    if (this.floorState() || this.dropTime >= clock || elapsed === 0) return
    const { position, velocity } = this
    const step = TIME_STEP * elapsed
    this.flightTime += step
    position.x += velocity.x * step
    position.y = Math.max(position.y + (velocity.y + GRAVITY * this.flightTime) * step, 0)
    position.z += velocity.z * step
    if (position.y === 0) this.phase = 'floor'
    this.model.setVisible(true)
    this.model.setPosition(position.x, position.y, position.z)
  }

  floorState(): boolean {
    return this.phase !== 'throw'
  }

  /** Prepares the collect motion of a coin that lies on the ground: those at the left begin first. */
  outScene(): void {
    if (this.phase !== 'floor') return
    const { x } = this.position
    this.phase = 'hop'
    this.hopHeight = clamp(FIELD - Math.abs(x), 1.5, 3.5)
    this.wait = Math.max((x + FIELD) * WAIT_PER_UNIT, 0)
    assign(this.velocity, 0, this.hopHeight / HOP_TIME, 0)
  }

  /** One frame of the collect motion. Each moves by the velocity that the frame before has set. */
  playMove(elapsed: number, isMapMoving: boolean): void {
    if (this.phase !== 'hop' && this.phase !== 'slide' && this.phase !== 'fly') return
    this.wait -= elapsed
    if (this.wait >= 0) return
    const { position, velocity } = this
    if (this.phase !== 'fly') {
      if (isMapMoving) velocity.x = -SLIDE_SPEED * elapsed
      this.rotation += SPIN * elapsed
      this.model.setRotation(this.rotation, 0, 0)
      this.model.setScale(HOP_SCALE, HOP_SCALE, HOP_SCALE)
    }
    assign(position, position.x + velocity.x, Math.max(position.y + velocity.y, 0), position.z + velocity.z)
    if (this.phase === 'hop') this.rise(elapsed)
    else if (this.phase === 'slide') this.comeDown(elapsed)
    if (this.phase === 'slide' && position.x <= LEFT_EDGE) this.takeOff()
    if (this.phase === 'fly' && position.y >= this.flyEnd.y) {
      this.phase = 'done'
      assign(position, this.flyEnd.x, this.flyEnd.y, position.z)
    }
    this.model.setPosition(position.x, position.y, position.z)
  }

  private rise(elapsed: number): void {
    this.velocity.y = (HOP_EASE * this.hopHeight * elapsed) / HOP_TIME
    if (this.position.y < this.hopHeight) return
    this.phase = 'slide'
    this.hang = 0
    this.velocity.y *= -1
  }

  private comeDown(elapsed: number): void {
    const isHanging = this.hang < HANG_TIME
    if (isHanging) this.hang += elapsed
    if (this.position.y === 0) this.lieDown()
    this.velocity.y = isHanging || this.position.y === 0 ? 0 : -(this.hopHeight * elapsed) / HOP_TIME / HOP_EASE
  }

  private lieDown(): void {
    this.rotation = LYING
    this.model.setRotation(LYING, 0, 0)
    this.model.setScale(1, 1, 1)
  }

  /** The end point keeps its distance from the top of a screen of any shape, below the notch. */
  private takeOff(): void {
    const { position, flyEnd } = this
    const k = startSettings.designWidth / startSettings.designHeight / (stage.width / stage.height)
    this.phase = 'fly'
    assign(flyEnd, 0.5 * k, (8.5 - dataHub.liuhaiHeigh / 100) * k, 0)
    assign(
      this.velocity,
      (flyEnd.x - position.x) / FLIGHT_FRAMES,
      (flyEnd.y - position.y) / FLIGHT_FRAMES,
      -position.z / FLIGHT_FRAMES,
    )
    this.model.setRotation(0, 0, 0)
  }

  isOutOfScene(): boolean {
    return this.phase === 'done'
  }

  /** Returns the coin to its pool, with its loaded model. */
  dispose(): void {
    this.phase = 'throw'
    this.model.detach()
    managerHub.poolManager.recover(SceneDrop.KEY, this)
  }

  putInPool(): void {}
  poolDispose(): void {}
}
