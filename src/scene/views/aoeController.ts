/*
 * Listens to the scene's list of area objects and keeps a map from object id to view. An added
 * area gets its view, which is filled and put under the scene's root; a removed one is only
 * dropped from the map.
 */
import type { AoeInfo } from '#battle/field/aoeInfo'
import { EventType as E } from '#config/eventType.table'
import { SceneAoeObj } from './sceneAoeObj'
import type { ViewScene } from './sceneObj'

/** Gives every area object of a scene its view. */
export class AoeController {
  private readonly views = new Map<number, SceneAoeObj>()

  constructor(private readonly scene: ViewScene) {
    scene.sceneInfo.sceneAoeList.on(E.Battle_Aoe_Add, this, this.onAoeAdd)
    scene.sceneInfo.sceneAoeList.on(E.Battle_Aoe_Remove, this, this.onAoeRemove)
  }

  getObj(id: number): SceneAoeObj | null {
    return this.views.get(id) ?? null
  }

  private onAoeAdd(area: AoeInfo): void {
    if (this.views.has(area.objId)) return
    // An area that already carries a view keeps it, so no second one is made.
    const view = area.__obj instanceof SceneAoeObj ? area.__obj : new SceneAoeObj(this.scene)
    area.__obj = view
    view.setInfo(area)
    this.views.set(area.objId, view)
    view.setParent(this.scene.sceneRoot)
  }

  private onAoeRemove(id: number): void {
    this.views.delete(id)
  }

  /** The views are reset by their area objects. */
  clearAll(): void {
    this.views.clear()
  }
}
