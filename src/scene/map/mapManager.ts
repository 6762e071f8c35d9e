import type { MapTemplateInfo } from '#config/gates/mapTemplateList'
import { configHub, managerHub } from '#hubs'
import type { Tl3DEffect } from '../effects/tl3DEffect'
import type { SceneContext } from '../sceneContext'
import { type Callback, NO_CALLBACK } from '../values'
import { MAP_PLANES, MapPlane } from './mapPlane'

const WIND_EFFECT = 400001

/** The backdrop of one scene: three pictures that scroll at their own speeds while the heroes walk on. */
export class MapManager {
  /** The map on view. 0 while there is none. */
  shownId = 0
  private planes: MapPlane[] = []
  /** The map that was asked for last, and its planes until it is on view. */
  private mapId = 0
  private nextPlanes: MapPlane[] = []
  /** Number of pictures that the next map still lacks. */
  private awaited = 0
  private onComplete: Callback = NO_CALLBACK
  private wind: Tl3DEffect | null = null
  /** Pictures of the map that comes next. */
  private prepared: string[] = []

  constructor(private readonly scene: Pick<SceneContext, 'type' | 'sceneRoot'>) {}

  /** Called once, when the next map is whole. */
  setMapCompleteCallBack(callback: Callback, target?: object): void {
    this.onComplete = callback.bind(target)
  }

  /** Whether somebody waits for the next map. */
  get isAwaited(): boolean {
    return this.onComplete !== NO_CALLBACK
  }

  clearCallBack(): void {
    this.onComplete = NO_CALLBACK
  }

  /**
   * Shows another map once all its pictures are there. Then, maybe before this returns, the completion callback is called. If a
   * picture is missing, that happens only when the same map is asked for again. No map, or an unknown one, is the default map.
   */
  changeMap(mapId?: number | null): void {
    const map = this.mapOf(mapId)
    if (!map || map.id === this.mapId) {
      for (const plane of this.planes) plane.rewind()
      if (this.shownId > 0) this.complete()
      return
    }
    this.mapId = map.id
    this.awaited = map.getPictures().length
    for (const plane of this.nextPlanes) plane.destroy()
    this.nextPlanes = MAP_PLANES.map((_, index) => new MapPlane(this.scene.sceneRoot, index))
    // While no map is on view, the pictures of this one show as they come.
    for (const plane of this.nextPlanes) plane.active = this.shownId === 0
    for (const [index, plane] of this.nextPlanes.entries()) plane.load(map.map[index], () => this.take())
  }

  /** Frees the pictures, the largest of the game, while the scene is not in use. */
  clear(): void {
    this.clearCallBack()
    this.shownId = this.mapId = 0
    for (const plane of [...this.planes, ...this.nextPlanes]) plane.destroy()
    this.planes = this.nextPlanes = []
  }

  /** Loads the pictures of the next map ahead, so that it does not begin without a background. */
  prepare(mapId: number): void {
    const map = this.mapOf(mapId)
    const urls = map && map.id !== this.mapId ? map.getPictures() : []
    for (const url of this.prepared) if (!urls.includes(url)) managerHub.loaderManager.removeLoader(url, this.hold, this)
    for (const url of urls) managerHub.loaderManager.loadTexture(url, this.hold, this)
    this.prepared = urls
  }

  private hold(): void {}

  private mapOf(mapId?: number | null): MapTemplateInfo | null {
    const maps = configHub.mapTemplateList
    const id = mapId || maps.Default_MapId
    const map = maps.getInfo(id)
    if (!map) console.log('找不到地图表： ', id)
    return map ?? maps.getInfo(maps.Default_MapId)
  }

  private take(): void {
    if (--this.awaited > 0) return
    for (const plane of this.planes) plane.destroy()
    this.planes = this.nextPlanes
    this.nextPlanes = []
    for (const plane of this.planes) plane.active = true
    this.shownId = this.mapId
    this.complete()
  }

  private complete(): void {
    const { onComplete } = this
    this.clearCallBack()
    onComplete()
  }

  startMoveMap(battleType: number): void {
    if (!this.wind) {
      this.wind = managerHub.effectManager.create(WIND_EFFECT, this.scene.type)
      this.wind?.setParent(this.scene.sceneRoot)
      this.wind?.setCompleteCallBack(this.forgetWind, this)
      this.wind?.play()
    }
    managerHub.tickManager.addTick(this.scroll, this, battleType)
  }

  /** The pictures stay where they are. */
  stopMoveMap(): void {
    this.wind?.dispose()
    this.forgetWind()
    managerHub.tickManager.removeTick(this.scroll, this)
  }

  private forgetWind(): void {
    this.wind = null
  }

  private scroll(elapsed: number): void {
    for (const plane of this.planes) plane.scroll(elapsed)
  }
}
