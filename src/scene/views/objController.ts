import type { RoleInfo } from '#battle/fighter/roleInfo'
import { EventType as E } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { isWatched } from '../sceneContext'
import { removeAt } from '../values'
import { spreadCrowd } from './crowd'
import { type FighterScene, SceneRoleObj } from './sceneRoleObj'

/** Frames from one new model to the next, so that a wave does not stall a frame. */
const MODEL_INTERVAL = 3

/** Gives every fighter of a scene its view, and the views their models one at a time. */
export class ObjController {
  private readonly views = new Map<number, SceneRoleObj>()
  /** The same views as a list, which a frame can walk without allocating. */
  private readonly crowd: SceneRoleObj[] = []
  private readonly waiting: SceneRoleObj[] = []
  private frames = MODEL_INTERVAL

  constructor(private readonly scene: FighterScene) {
    scene.sceneInfo.sceneObjList.on(E.Battle_Obj_Add, this, this.onObjAdd)
    scene.sceneInfo.sceneObjList.on(E.Battle_Obj_Remove, this, this.onObjRemove)
  }

  getObj(id: number): SceneRoleObj | null {
    return this.views.get(id) ?? null
  }

  getAllList(): ReadonlyMap<number, SceneRoleObj> {
    return this.views
  }

  private onObjAdd(fighter: RoleInfo): void {
    if (this.views.has(fighter.objId)) return
    const view = fighter.__obj instanceof SceneRoleObj ? fighter.__obj : new SceneRoleObj(this.scene)
    fighter.__obj = view
    if (fighter.reserverEffectId) this.showReserveEntering(fighter)
    view.clearBuffEffects()
    view.setInfo(fighter)
    this.views.set(fighter.objId, view)
    this.crowd.push(view)
    view.setParent(this.scene.sceneRoot)
    this.waiting.push(view)
    managerHub.tickManager.addTick(this.createModelTick, this)
  }

  private showReserveEntering(fighter: RoleInfo): void {
    const effect = managerHub.effectManager.create(fighter.reserverEffectId, this.scene.type)
    fighter.reserverEffectId = 0
    const { x, y, z } = fighter.getPosition()
    effect?.setParent(this.scene.sceneRoot)
    effect?.setPosition(x, y, z)
    effect?.play()
  }

  private onObjRemove(id: number): void {
    const view = this.views.get(id)
    this.views.delete(id)
    if (view) removeAt(this.crowd, this.crowd.indexOf(view))
    const fighter = view?.getObjInfo()
    if (!view || !fighter?.disappearEffectId || !this.scene.sceneInfo.showState) return
    const { effectManager } = managerHub
    const effect = effectManager.create(fighter.disappearEffectId, this.scene.type)
    if (!effect) return
    effect.setParent(dataHub.scene3d)
    effectManager.updateEffect(view, fighter, effect, fighter.disappearEffectId, null, null, this.scene.sceneRoot)
    effect.play()
  }

  private createModelTick(): void {
    if (++this.frames < MODEL_INTERVAL) return
    this.frames = 0
    this.waiting.shift()?.delayCrateModel()
    if (this.waiting.length === 0) this.stopCreating()
  }

  private stopCreating(): void {
    managerHub.tickManager.removeTick(this.createModelTick, this)
    this.frames = MODEL_INTERVAL
  }

  /** Called once a frame, with the milliseconds of the battle clock. */
  spread(elapsed: number): void {
    if (isWatched(this.scene)) spreadCrowd(this.crowd, elapsed)
  }

  battleEndClearEffect(): void {
    for (const view of this.views.values()) view.clearEffectList()
  }

  /** The views are reset by their fighters. */
  clearAll(): void {
    this.stopCreating()
    this.waiting.length = this.crowd.length = 0
    this.views.clear()
  }
}
