import { configHub, managerHub } from '#hubs'
import { getOrMake } from './maps'
import { platform } from './platform'

/** An object of a plain pool. The pool sets the marks. */
export interface Pooled {
  __isUsePool?: boolean
  __isInPool?: boolean
  /** Most idle objects of the key; none = no limit. */
  readonly __poolCount?: number
  /** No longer usable. */
  readonly destroyed: boolean
  putInPool(): void
  /** Called when the object is not kept: it must free all that it holds. */
  poolDispose(): void
}

/** A 3D object that is kept for its figure for a while. */
export interface Cached<Figure> {
  useCache?: boolean
  isInPool?: boolean
  isFromCache?: boolean
  inPoolTime?: number
  readonly destroyed: boolean
  setResInfo(figure: Figure, sceneType: number): void
  poolReset(): void
  poolDispose(): void
}

// biome-ignore lint/suspicious/noExplicitAny: caches of all kinds of figure lie side by side
type AnyCached = Cached<any>
/** Idle objects of one scene by pool key and figure id. */
type SceneCache = Map<string, Map<number, AnyCached[]>>

const GATE_SCENE = 1
const REPLAY_SCENE = 2
const REPLAY_CACHE_SIZE = 100
const FRAMES_PER_SWEEP = 30

/** Keeps objects that are expensive to build: plain pools by key, and 3D objects by scene, kind and figure. */
export class PoolManager {
  private readonly pools = new Map<string, Pooled[]>()
  private readonly caches = new Map<number, SceneCache>()
  private _tickCount = 0
  private _inCacheCount = 0
  private _secondFightScenePoolClearTime = 30000
  private _mainFightScenePoolClearTime = 30000
  private _mainClearTime: number | null = null

  init(): void {
    managerHub.tickManager.addTick(this.tick, this)
    const ios = configHub.gameConfig.isIos()
    this._secondFightScenePoolClearTime = ios ? 20000 : 30000
    this._mainFightScenePoolClearTime = ios ? 5000 : 10000
  }

  getItemByClass<T extends Pooled>(key: string, itemClass: new () => T): T {
    const pool = getOrMake(this.pools, key, () => [])
    const item = (pool.shift() as T | undefined) ?? new itemClass()
    item.__isUsePool = true
    item.__isInPool = false
    return item
  }

  /** Disposes an object that did not come from the pool, or for which the pool has no room. */
  recover(key: string, item: Pooled): void {
    if (!key || !item || item.__isInPool) return
    const pool = this.pools.get(key)
    if (item.__isUsePool && pool && pool.length < (item.__poolCount ?? Infinity) && !item.destroyed) {
      item.putInPool()
      pool.push(item)
      item.__isInPool = true
    } else item.poolDispose()
  }

  /** Objects of scene type 0 belong to no scene and are never kept. */
  getObjClass<Figure extends { id: number }, T extends Cached<Figure>>(
    key: string,
    objClass: new () => T,
    figure: Figure,
    sceneType: number,
  ): T {
    if (sceneType === 0) {
      const single = new objClass()
      single.setResInfo(figure, 0)
      return single
    }
    let item = this.idle(sceneType, key, figure.id).shift() as T | undefined
    if (item) {
      item.isFromCache = true
      if (sceneType === REPLAY_SCENE) this._inCacheCount--
    } else {
      item = new objClass()
      item.setResInfo(figure, sceneType)
    }
    item.isInPool = false
    item.useCache = true
    return item
  }

  recoverObj(key: string, item: AnyCached, figureId: number, sceneType: number): void {
    const idle = this.caches.get(sceneType)?.get(key)?.get(figureId)
    if (!item.useCache || !idle || item.destroyed) {
      item.poolDispose()
      return
    }
    if (item.isInPool) return
    item.poolReset()
    idle.push(item)
    item.isInPool = true
    item.inPoolTime = platform.frame.now
    if (sceneType === REPLAY_SCENE) this._inCacheCount++
  }

  /** Empties the cache of the gate scene a few seconds later; a further call starts the wait anew. */
  clearAllObjCache(_sceneType?: number): void {
    this._mainClearTime = platform.frame.now
  }

  private idle(sceneType: number, key: string, figureId: number): AnyCached[] {
    const scene: SceneCache = getOrMake(this.caches, sceneType, () => new Map())
    const kind = getOrMake(scene, key, () => new Map<number, AnyCached[]>())
    return getOrMake(kind, figureId, () => [])
  }

  private tick(): void {
    if (++this._tickCount >= FRAMES_PER_SWEEP) {
      this._tickCount = 0
      this.sweepReplayCache()
    }
    if (this._mainClearTime === null || platform.frame.now - this._mainClearTime < this._mainFightScenePoolClearTime) return
    this._mainClearTime = null
    const scene = this.caches.get(GATE_SCENE)
    this.caches.delete(GATE_SCENE)
    for (const kind of scene?.values() ?? []) for (const list of kind.values()) for (const item of list) item.poolDispose()
  }

  private sweepReplayCache(): void {
    const { now } = platform.frame
    for (const kind of this.caches.get(REPLAY_SCENE)?.values() ?? [])
      for (const list of kind.values())
        for (let i = list.length - 1; i >= 0; i--) {
          const item = list[i]
          if (this._inCacheCount <= REPLAY_CACHE_SIZE && now - item.inPoolTime! <= this._secondFightScenePoolClearTime) continue
          list.splice(i, 1)
          this._inCacheCount--
          item.poolDispose()
        }
  }
}
