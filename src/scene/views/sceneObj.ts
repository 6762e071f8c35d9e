/*
 * Draws one scene object from its `RoleInfo`. `setInfo` stores the info, makes the overlays,
 * subscribes to the object's events and applies its transform; `delayCrateModel` adds the model
 * later, and the shadow follows once that has loaded. Any of these parts may be absent at a given
 * time, so updates skip what is missing and are repeated when the model arrives. `reset` undoes it
 * all and leaves the view ready for another `setInfo`. Subclasses supply the list for skill
 * effects and may change which node is turned and scaled.
 */
import type { RoleInfo } from '#battle/fighter/roleInfo'
import type { SceneObjView } from '#battle/movement/sceneObjInfo'
import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import type { Node3D, Point3 } from '#engine/3d/index'
import { dataHub, managerHub } from '#hubs'
import type { EffectHost } from '../effects/attachModes'
import type { Tl3DEffect } from '../effects/tl3DEffect'
import { TlModel } from '../models/tlModel'
import { BloodBar } from '../overlays/bloodBar'
import { SceneDialog } from '../overlays/sceneDialog'
import { type SceneContext, SceneType } from '../sceneContext'
import { assign, point } from '../values'
import { Shift } from './crowd'
import { KeptEffects } from './keptEffects'
import { LoadedFigure } from './loadedFigure'

const SHADOW_FIGURE = 5004
const SHADOW_PRIORITY = 1
const HIT_BONE = 'hit_GD'
/** The test switch `pinbiObjId` hides the objects up to its value, and all of them when it is above this. */
const LAST_SWITCHED_ID = 5
const ORIGIN: Readonly<Point3> = point(0)

export interface ViewScene extends SceneContext {
  /** The fighters of the gate scene have no models while a replay is shown. */
  getNoCreateModel(): boolean
}

/** The view of a scene object: its model, shadow and overlays. It follows the object's events and never changes the object. */
export abstract class SceneObj implements SceneObjView, EffectHost {
  objId = 0
  model: TlModel | null = null
  bloodBar: BloodBar | null = null
  dialog: SceneDialog | null = null
  readonly shift = new Shift()
  /**
   * One point that every `getPosition` call overwrites and returns. Whoever keeps the result must
   * copy it.
   */
  private readonly shownAt = point(0)
  protected info: RoleInfo | null = null
  protected parent: Node3D | null = null
  protected visible = true
  /**
   * The shadow hangs on the model, so it has to be released before the model is given up.
   */
  private readonly shadow = new LoadedFigure(SHADOW_PRIORITY, shadow => this.model?.addChild(shadow))
  private readonly behitEffects = new KeptEffects()

  constructor(protected readonly scene: ViewScene) {}

  // ---- set-up

  setInfo(info: RoleInfo): void {
    // Comes first because the steps below read `info`. The transform comes last, so that it
    // reaches everything they made.
    this.info = info
    this.objId = info.objId
    this.initModel()
    this.initBloodBar()
    this.initDialog()
    this.initEvent(info)
    this.updateTransform()
  }

  /** A fighter's model comes later, with `delayCrateModel`. */
  protected initModel(): void {}

  initBloodBar(): void {
    // May be called again at any time: an existing bar is kept.
    if (this.bloodBar || !this.info || !this.showBloodBar()) return
    const { uiManager } = managerHub
    this.bloodBar = new BloodBar(this.scene.type)
    this.bloodBar.setInfo(this.info)
    const layer = this.scene.type === SceneType.gate ? uiManager.sceneLayer : uiManager.sceneLayer2
    layer.addChild(this.bloodBar, 0)
    this.updateNameVisible()
  }

  initDialog(): void {
    // Only null means no dialog; a value of 0 still makes one.
    if (this.dialog || !this.info || this.showDialog() === null) return
    this.dialog = managerHub.uiManager.sceneLayer.addChild(new SceneDialog())
    this.dialog.setDialog(this.info)
  }

  private initShadow(): void {
    if (this.showShadow()) this.shadow.load(SHADOW_FIGURE)
  }

  protected initEvent(info: RoleInfo): void {
    info.on(E.Scene_Update_Position, this, this.onUpdatePosition)
    info.on(E.Scene_Update_Rotation, this, this.onUpdateRotation)
    info.on(E.Scene_Update_Scale, this, this.onUpdateScale)
  }

  /**
   * Must mirror `initEvent` exactly, or a view that was reset would still follow its former
   * object.
   */
  protected removeEvent(info: RoleInfo): void {
    info.off(E.Scene_Update_Position, this, this.onUpdatePosition)
    info.off(E.Scene_Update_Rotation, this, this.onUpdateRotation)
    info.off(E.Scene_Update_Scale, this, this.onUpdateScale)
  }

  delayCrateModel(): void {
    const { info, scene } = this
    // A queued call may come after `reset`, or after the model was made early; both end here.
    if (this.model || !info?.figureTmp || !this.mayHaveModel(info)) return
    const model = managerHub.poolManager.getObjClass(TlModel.KEY, TlModel, info.figureTmp, scene.type)
    this.model = model
    model.name = `${info.objType}_${info.objId}`
    model.setWingId(info.winId)
    // `setBattleSpeed` has no effect while there is no model, so the current speed is set here.
    model.setBattleSpeed(dataHub.battleSpeed[scene.type])
    // A cached model calls back inside `startLoad`, and effects are then placed by its bones.
    this.parent?.addChild(model)
    // Moves and changes of visibility that came before the model existed are caught up here.
    this.updateTransform()
    this.updateVisible()
    model.setResCompleteCallBack(this.characterLoadComplete, this)
    model.startLoad()
  }

  private mayHaveModel(info: RoleInfo): boolean {
    const { pinbiObjId } = dataHub
    // With a switch of 3, ids 1 to 3 get no model; with 6, nobody does.
    if (info.isElf || info.objId <= pinbiObjId || pinbiObjId > LAST_SWITCHED_ID) return false
    // The leader gets a model even while the scene is hidden or a replay is shown.
    return this.isLeader || (!this.scene.isHide && !this.scene.getNoCreateModel())
  }

  protected characterLoadComplete(): void {
    this.updateNameVisible()
    // The object may have died while its model loaded; `dieToClear` has then already given up the
    // shadow.
    if (!this.info?.getIsDead()) this.initShadow()
  }

  setParent(parent: Node3D): void {
    // Kept for a model that is made later; `reset` leaves it, `dispose` drops it.
    this.parent = parent
    if (this.model) parent.addChild(this.model)
  }

  // ---- following the object

  /** The node that takes the object's rotation and scale. */
  protected get body(): Node3D | null {
    return this.model
  }

  protected updateTransform(): void {
    this.onUpdatePosition()
    this.onUpdateRotation()
    this.onUpdateScale()
  }

  onUpdatePosition(): void {
    // Model, bar and dialog share this shifted point, so the overlays stay with a figure that was
    // moved aside in a crowd.
    const feet = this.getPosition()
    this.model?.setPosition(feet.x, feet.y, feet.z)
    this.bloodBar?.onUpdatePosition(feet)
    this.dialog?.onUpdatePosition(feet)
  }

  protected onUpdateRotation(): void {
    const { x, y, z } = this.getRotation()
    this.body?.setRotation(x, y, z)
  }

  /** The overlays move with the height of the figure. */
  protected onUpdateScale(): void {
    this.onUpdatePosition()
    if (!this.model || !this.info) return
    // The body takes the true scale, while the side of the light follows `getScale`: x of 1 gives
    // 1, and a mirrored -1 gives -1.
    const { x, y, z } = this.info.getTrueScale()
    this.body?.setScale(x, y, z)
    this.model.setLightX(this.getScale().x === 1 ? 1 : -1)
  }

  // ---- visibility

  show(): void {
    this.visible = true
    this.updateVisible()
  }

  hide(): void {
    this.visible = false
    this.updateVisible()
  }

  isShow(): boolean {
    return this.visible
  }

  protected updateVisible(): void {
    // Two separate reasons to hide: the view's own switch and a buff. `show` does not override the
    // buff.
    this.model?.setVisible(this.visible && !this.info?.buffInfo.getIsHide())
    this.updateNameVisible()
  }

  updateNameVisible(): void {
    // A bar without its figure, while that loads, would hang in the air.
    const isShown = this.visible && this.model?.hasInstance === true && this.showBloodBar()
    if (this.bloodBar) this.bloodBar.visible = isShown && !this.info?.buffInfo.getIsHideBloodBar()
  }

  updateShadow(isShown: boolean): void {
    const { instance } = this.shadow
    // Reaches only a shadow that has loaded; a call before that has no effect.
    if (instance) instance.active = isShown
  }

  showBloodBar(): boolean {
    return this.info?.showBloodBar() ?? false
  }

  showDialog(): number | null {
    return this.info?.showDialog() ?? null
  }

  showShadow(): boolean {
    return !this.isLeader
  }

  protected get isLeader(): boolean {
    return this.info?.objType === S.LEADER_TYPE
  }

  // ---- animation

  playActionByTrigger(name?: string | null): void {
    this.model?.playActionByTrigger(name)
  }

  play(state: string): void {
    this.model?.playeAction(state, 0)
  }

  /** 1 is the attack, 2 and 3 the two skill motions. */
  playActionById(id: number): void {
    // Ids count from 1 and the names from 0, so id 3 reads index 2.
    this.playActionByTrigger(S.Action_Name[id - 1])
  }

  setBattleSpeed(speed: number): void {
    this.model?.setBattleSpeed(speed)
  }

  setAlpha(alpha: number): void {
    this.model?.setAlpha(alpha)
  }

  // ---- effects

  addEffect(effect: Tl3DEffect, bone = '', inContainer = false): void {
    const { model } = this
    // A bone that is not found falls back like an empty name: to the container when asked for,
    // else to the loaded figure inside it.
    const holder = (bone !== '' && this.getBone(bone)) || (inContainer ? model : model?.getModel())
    if (holder) holder.addChild(effect)
    // Without a model the effect would show in the middle of the scene.
    else effect.detach()
  }

  /** Keeps an effect of the object's own skill, which ends when the skill is broken. */
  abstract addEffectToList(effect: Tl3DEffect): void

  abstract clearEffectList(): void

  addBehitEffectToList(effect: Tl3DEffect): void {
    this.behitEffects.add(effect)
  }

  clearBehitEffects(): void {
    this.behitEffects.clear()
  }

  // ---- places

  getBone(name: string): Node3D | null {
    return this.model?.getBone(name) ?? null
  }

  getOffsetPos(offset: Readonly<Point3>): Readonly<Point3> {
    const { model } = this
    if (!model) return ORIGIN
    return managerHub.commonUtil.getOffsetPos(
      { position: model.worldPosition(), right: model.right, forward: model.forward },
      offset,
    )
  }

  getBeHitPos(): Readonly<Point3> {
    // Without the bone the position is copied, because the next `getPosition` call would change
    // the shared point under the bullet's target.
    return this.getBone(HIT_BONE)?.worldPosition() ?? { ...this.getPosition() }
  }

  getShootPos({ bone, offset }: FigureTemplateInfo): Readonly<Point3> {
    // A mirrored figure shoots from the other side: at scale x -1, an offset x of 0.5 becomes
    // -0.5.
    if (bone === '') return this.getOffsetPos(this.getScale().x < 0 ? { ...offset, x: -offset.x } : offset)
    const at = this.getBone(bone)?.worldPosition()
    // At a bone the offset is added along the world's axes, without turning or mirroring. If the
    // bone is missing, the offset is dropped.
    return at ? { x: at.x + offset.x, y: at.y + offset.y, z: at.z + offset.z } : this.getPosition()
  }

  getObjInfo(): RoleInfo | null {
    return this.info
  }

  get ground(): Readonly<Point3> {
    return this.info?.getPosition() ?? ORIGIN
  }

  /** Where the object is drawn: in a crowd, a little beside its own position. */
  getPosition(): Readonly<Point3> {
    const { ground, shift, shownAt } = this
    // Only x and z are shifted: ground x 4 with a shift of 0.5 is drawn at 4.5, and the height
    // stays.
    assign(shownAt, ground.x + shift.x, ground.y, ground.z + shift.z)
    return shownAt
  }

  getRotation(): Readonly<Point3> {
    return this.info?.getRotation() ?? ORIGIN
  }

  getScale(): Readonly<Point3> {
    return this.info?.getScale() ?? ORIGIN
  }

  responseMouse(): boolean {
    return this.info?.canBeSelect() ?? false
  }

  // ---- release

  /** The model stays. */
  dieToClear(): void {
    this.clearBehitEffects()
    this.bloodBar?.dispose()
    this.dialog?.dispose()
    // Cleared so that `initBloodBar` and `initDialog` can make new ones for the next object.
    this.bloodBar = this.dialog = null
    this.shadow.release()
  }

  /** The overlays stay, and `delayCrateModel` brings the model back. */
  clearModel(): void {
    this.shadow.release()
    this.clearBehitEffects()
    this.model?.dispose()
    this.model = null
  }

  reset(): void {
    // Needs the old `info`, so it comes before that is cleared.
    if (this.info) this.removeEvent(this.info)
    this.dieToClear()
    this.clearModel()
    this.info = null
    // A shift left over would draw the next object beside its place at first.
    this.objId = this.shift.x = this.shift.z = 0
    this.visible = true
  }

  dispose(): void {
    this.reset()
    this.parent = null
  }
}

/**
 * Gives null for no fighter as well as for one without a view, so callers need a single check.
 */
export const viewOf = (info: RoleInfo | null): SceneObj | null => (info?.__obj instanceof SceneObj ? info.__obj : null)
