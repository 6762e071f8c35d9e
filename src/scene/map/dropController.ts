/*
 * Moves the coins of dead monsters through two lists. A death takes coins from the pool into the
 * falling list, and a tick passes each on to the grounded list as it lands. A won wave starts a
 * second tick, which plays the coins' way out and gives them back to the pool. Both ticks remove
 * themselves once their list is empty, and clearAll ends everything at any point.
 */
import type { Point3 } from '#core/math/geometry'
import { Node3D } from '#engine/3d/index'
import { dataHub, managerHub } from '#hubs'
import { isWatched, type SceneContext } from '../sceneContext'
import { SceneDrop } from './sceneDrop'

const COINS = 4
const BOSS_COINS = 8
/** Milliseconds from a won wave until its coins begin to move. */
const COLLECT_WAIT = 850

/** The coins of the gate scene. They are only a picture: the server counts the copper. */
export class DropController {
  private readonly root = new Node3D('dropContent')
  private readonly falling: SceneDrop[] = []
  private readonly grounded: SceneDrop[] = []
  private isMapMoving = false
  private waited = 0

  constructor(private readonly scene: SceneContext) {}

  init(): void {
    this.scene.sceneRoot.addChild(this.root)
  }

  monsterDieAddCopper(position: Readonly<Point3>, isBoss: boolean): void {
    const { scene } = this
    if (dataHub.pinbijinbi || !isWatched(scene)) return
    for (let i = 0; i < (isBoss ? BOSS_COINS : COINS); i++) {
      const coin = managerHub.poolManager.getItemByClass(SceneDrop.KEY, SceneDrop)
      coin.setParent(this.root)
      // The index staggers the throws by 50 on the battle clock, so the eighth coin of a boss
      // starts 350 after the first.
      coin.setFallPoint(position, i, scene.sceneInfo.battleTimeSec)
      this.falling.push(coin)
    }
    managerHub.tickManager.addTick(this.fallTick, this, scene.type)
  }

  private fallTick(elapsed: number): void {
    const { falling } = this
    // Runs backwards, because splice shifts only the coins that have already had their turn.
    for (let i = falling.length - 1; i >= 0; i--) {
      const coin = falling[i]
      coin.jumpToFloor(elapsed, this.scene.sceneInfo.battleTimeSec)
      if (!coin.floorState()) continue
      falling.splice(i, 1)
      this.grounded.push(coin)
    }
    if (falling.length === 0) managerHub.tickManager.removeTick(this.fallTick, this)
  }

  /** Whether the ground scrolls: only then do coins slide off and fly. */
  mapMove(isMoving: boolean): void {
    this.isMapMoving = isMoving
  }

  playCopperMotion(): void {
    this.waited = 0
    managerHub.tickManager.addTick(this.collectTick, this, this.scene.type)
  }

  private collectTick(elapsed: number): void {
    // With frames of 33 ms the 26th brings the wait to 858, and the 27th is the first that moves a
    // coin.
    if (this.waited < COLLECT_WAIT) {
      this.waited += elapsed
      return
    }
    const { grounded } = this
    for (let i = grounded.length - 1; i >= 0; i--) {
      const coin = grounded[i]
      // Acts only on a coin that lies on the floor, so calling it each frame prepares every coin
      // once, including one that lands during the collection.
      coin.outScene()
      coin.playMove(elapsed, this.isMapMoving)
      if (!coin.isOutOfScene()) continue
      grounded.splice(i, 1)
      coin.dispose()
    }
    if (grounded.length === 0) managerHub.tickManager.removeTick(this.collectTick, this)
  }

  clearAll(): void {
    managerHub.tickManager.removeTick(this.fallTick, this)
    managerHub.tickManager.removeTick(this.collectTick, this)
    for (const coin of [...this.falling.splice(0), ...this.grounded.splice(0)]) coin.dispose()
  }
}
