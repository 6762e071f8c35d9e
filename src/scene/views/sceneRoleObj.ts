/*
 * Extends the walking view with what only fighters have. Events of the fighter's state and buffs
 * drive it: a death breaks off the skill, starts the fall and fades the figure, while a buff
 * change brings the map of buff effects into line with the wanted ids. Much of this needs a loaded
 * figure, so `characterLoadComplete` runs the mount, the buffs and the motion again. With a mount,
 * the rider hangs on the horse and the horse takes rotation and scale, until `clearModel` takes it
 * all apart in a fixed order.
 */
import { DIE_TIME, type RoleInfo } from '#battle/fighter/roleInfo'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import type { Node3D } from '#engine/3d/index'
import { dataHub, managerHub } from '#hubs'
import type { Tl3DEffect } from '../effects/tl3DEffect'
import { showsEffects } from '../sceneContext'
import type { CrowdMember } from './crowd'
import { HitReaction } from './hitReaction'
import { KeptEffects } from './keptEffects'
import { LoadedFigure } from './loadedFigure'
import type { ViewScene } from './sceneObj'
import { SceneWalkObj } from './sceneWalkObj'

const MOUNT_PRIORITY = 2
const RIDE_NODE = 'slot_ride'
/** The last milliseconds of a dead fighter on the field, in which it fades away. */
const FADE_TIME = 250

export interface FighterScene extends ViewScene {
  readonly skillEffectManager: { stopInfo(attackId: number): void }
}

/** The view of a fighter: adds death, buff effects, the effects of its skills, and the leader's mount. */
export class SceneRoleObj extends SceneWalkObj implements CrowdMember {
  /**
   * `declare` narrows the type without making a new field, which could overwrite what the base
   * constructor stored.
   */
  declare protected readonly scene: FighterScene
  /** One for each effect id, however many buffs carry it. */
  readonly buffEffects = new Map<number, Tl3DEffect>()
  private readonly attackEffects = new KeptEffects()
  private readonly hitReaction = new HitReaction()
  private readonly horse = new LoadedFigure(MOUNT_PRIORITY, horse => this.mount(horse))
  /**
   * Null means not yet seen with this model, so the first buff update differs from either value
   * and triggers the motion.
   */
  private wasHidden: boolean | null = null
  private wasBackToReady: boolean | null = null

  override setInfo(info: RoleInfo): void {
    super.setInfo(info)
    if (info.delayWalkTime !== null) this.hide()
  }

  protected override initEvent(info: RoleInfo): void {
    super.initEvent(info)
    info.stateInfo.on(E.Scene_Role_State, this, this.roleStateChange)
    info.buffInfo.on(E.Scene_Buff_Update, this, this.buffUpdate)
  }

  protected override removeEvent(info: RoleInfo): void {
    super.removeEvent(info)
    info.stateInfo.off(E.Scene_Role_State, this, this.roleStateChange)
    info.buffInfo.off(E.Scene_Buff_Update, this, this.buffUpdate)
  }

  /** Makes the model at once, without waiting for its turn. */
  showStateToCreate(): void {
    this.delayCrateModel()
  }

  protected override characterLoadComplete(): void {
    super.characterLoadComplete()
    this.info?.doResCallBack()
    this.initHorse()
    // Buff effects are not created before the figure is there, so those of buffs already running
    // are made now.
    this.buffUpdate()
    this.playActionByTrigger(null)
    // Comes after the null trigger, so that a fighter who died while loading ends up in the death
    // motion.
    if (this.info?.getIsDead()) this.playActionByTrigger(S.ACTION_DIE)
  }

  get bulk(): number {
    const { info } = this
    // A mirrored figure has a negative x scale: -1.2 takes as much room as 1.2. The dead, the
    // hidden and those without a model take none.
    return info && this.model?.active && !info.getIsDead() ? Math.abs(info.getTrueScale().x) : 0
  }

  get isFixed(): boolean {
    return this.isLeader
  }

  // ---- blows and death

  showBlow(): void {
    if (this.model) this.hitReaction.play(this.model)
  }

  roleStateChange(): void {
    if (!this.info?.stateInfo.getIsDead()) return
    this.stopAttackAction()
    // The fall is timed to end as the fighter leaves the field, whatever the pace of its last attack.
    this.setBattleSpeed(dataHub.battleSpeed[this.scene.type])
    this.playActionByTrigger(S.ACTION_DIE)
    this.dieToClear()
    managerHub.tickManager.addTick(this.fadeTick, this)
  }

  private fadeTick(): void {
    // `info` is there because `clearModel` removes this tick before `reset` clears it.
    const timeLeft = this.info!.dieStartTime + DIE_TIME - this.scene.sceneInfo.battleTimeSec
    // With 125 of the 250 milliseconds left, alpha is 0.5. Past the end it stays 0 until the tick
    // is removed.
    if (timeLeft < FADE_TIME) this.setAlpha(Math.max(timeLeft / FADE_TIME, 0))
  }

  stopAttackAction(): void {
    this.scene.skillEffectManager.stopInfo(this.objId)
  }

  // ---- buffs

  buffUpdate(): void {
    const { info } = this
    if (!info || info.stateInfo.getIsDead()) return
    this.updateBuffEffects(info)
    if (info.objType !== S.OBJ_TYPE) return
    const isHidden = info.buffInfo.getIsHide()
    if (isHidden !== this.wasHidden) this.playActionByTrigger(null)
    const isBackToReady = info.buffInfo.getIsNeedBackToReady()
    // Triggers only as the state begins, not on every buff update while it lasts.
    if (isBackToReady && !this.wasBackToReady) this.playActionByTrigger(S.ACTION_STAND)
    this.wasHidden = isHidden
    this.wasBackToReady = isBackToReady
    this.updateVisible()
  }

  private updateBuffEffects(info: RoleInfo): void {
    const wanted = info.buffInfo.buffEffList
    const { effectManager } = managerHub
    if (wanted.size === 0 && this.buffEffects.size === 0) return
    // Effects that are no longer wanted go even when the model is missing or effects are off; the
    // check below stops only new ones and updates.
    for (const id of this.buffEffects.keys()) if (!wanted.has(id)) this.releaseBuffEffect(id)
    if (!this.model?.getModel() || !showsEffects(this.scene)) return
    for (const id of wanted.keys()) {
      const effect = this.buffEffects.get(id) ?? this.createBuffEffect(id)
      if (effect) effectManager.updateEffect(this, info, effect, id, null, null, this.scene.sceneRoot)
    }
  }

  private createBuffEffect(id: number): Tl3DEffect | null {
    const effect = managerHub.effectManager.create(id, this.scene.type)
    if (!effect) return null
    this.buffEffects.set(id, effect)
    // An effect with a life time goes back to the pool before its buff ends. It must not be released a second time.
    effect.setCompleteCallBack(() => this.buffEffects.delete(id))
    effect.setParent(dataHub.scene3d)
    effect.play()
    return effect
  }

  private releaseBuffEffect(id: number): void {
    this.buffEffects.get(id)?.dispose()
    this.buffEffects.delete(id)
  }

  clearBuffEffects(): void {
    for (const id of this.buffEffects.keys()) this.releaseBuffEffect(id)
  }

  // ---- effects of its skills

  addEffectToList(effect: Tl3DEffect): void {
    this.attackEffects.add(effect)
  }

  clearEffectList(): void {
    this.attackEffects.clear()
  }

  // ---- mount

  initHorse(): void {
    if (this.info?.horseId) this.horse.load(this.info.horseId)
    else this.dismount()
  }

  private mount(horse: Node3D): void {
    const rider = this.model?.getModel()
    if (!this.model || !rider) return
    this.model.addChild(horse)
    // The horse takes over rotation and scale. If the model kept its own, they would count twice:
    // 1.2 on both gives 1.44.
    this.model.setRotation(0, 0, 0)
    this.model.setScale(1, 1, 1)
    ;(horse.find(RIDE_NODE) ?? horse).addChild(rider)
    if (rider.animator) rider.animator.isSeated = true
    this.updateTransform()
    // The walk may have begun before the horse arrived, so it is triggered again for both.
    if (this.info?.isWalking) this.playWalk()
  }

  private dismount(): void {
    const rider = this.model?.getModel()
    // The rider must leave the horse first, since `release` destroys the horse with what hangs on
    // it.
    if (rider && this.horse.instance) this.model?.addChild(rider)
    if (rider?.animator) rider.animator.isSeated = false
    this.horse.release()
    // `body` is the model again, which `mount` had set to neutral, so its rotation and scale are
    // restored.
    this.updateTransform()
  }

  protected override get body(): Node3D | null {
    return this.horse.instance ?? this.model
  }

  override playWalk(): void {
    super.playWalk()
    this.horse.instance?.animator?.trigger(S.ACTION_RUN)
  }

  override playStand(): void {
    super.playStand()
    this.horse.instance?.animator?.trigger(S.ACTION_STAND)
  }

  // ---- release

  /** What hangs on the model goes first: the cache hands the model to another fighter. */
  override clearModel(): void {
    this.clearBuffEffects()
    this.clearEffectList()
    this.hitReaction.stop()
    managerHub.tickManager.removeTick(this.fadeTick, this)
    // Has to come before the base class disposes the model, while the rider can still be put back
    // on it.
    this.dismount()
    super.clearModel()
    // The next model starts without a motion, so its first buff update must trigger one again.
    this.wasHidden = this.wasBackToReady = null
  }
}
