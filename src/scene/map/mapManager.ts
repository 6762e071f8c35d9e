import type { MapTemplateInfo } from '#config/gates/mapTemplateList'
import { configHub, managerHub } from '#hubs'
import type { Tl3DEffect } from '../effects/tl3DEffect'
import type { SceneContext } from '../sceneContext'
import { type Callback, NO_CALLBACK } from '../values'
import { MAP_PLANES, MapPlane } from './mapPlane'

const WIND_EFFECT = 400001

/** The backdrop of one scene: three pictures that scroll at their own speeds while the heroes walk on. */
export class MapManager {
  private planes: MapPlane[] = []
  /** 0 while there is no map. */
  private mapId = 0
  /** Pictures that have neither come nor failed. */
  private awaited = 0
  private onComplete: Callback = NO_CALLBACK
  private wind: Tl3DEffect | null = null
  /** Pictures of the map that comes next. */
  private prepared: string[] = []

  constructor(private readonly scene: Pick<SceneContext, 'type' | 'sceneRoot'>) {}

  /** Called once, when the next map is settled. */
  setMapCompleteCallBack(callback: Callback, target?: object): void {
    this.onComplete = callback.bind(target)
  }

  clearCallBack(): void {
    this.onComplete = NO_CALLBACK
  }

  /** Always ends in the completion callback, maybe before this returns. No map, or an unknown one, is the default map. */
  changeMap(mapId?: number | null): void {
    const map = this.mapOf(mapId)
    for (const plane of this.planes) plane.rewind()
    if (!map || map.id === this.mapId) {
      if (this.awaited === 0) this.complete()
      return
    }
    this.mapId = map.id
    if (this.planes.length === 0) this.planes = MAP_PLANES.map((_, index) => new MapPlane(this.scene.sceneRoot, index))
    this.awaited = this.planes.length
    for (const [index, plane] of this.planes.entries()) plane.load(map.map[index], () => this.settle())
  }

  /** Frees the pictures, the largest of the game, while the scene is not in use. */
  clear(): void {
    this.clearCallBack()
    this.mapId = 0
    for (const plane of this.planes) plane.release()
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

  private settle(): void {
    if (--this.awaited === 0) this.complete()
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
