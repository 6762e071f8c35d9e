import { SceneConst as S } from '#config/battle/sceneConst.table'
import { triggerValuesOf } from '#config/battle/triggerValues'
import { ConditionType } from '#config/defines/conditionType.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import type { Point3 } from '#core/math/geometry'
import { configHub } from '#hubs'
import { StateController } from '../ai/stateController'
import { BuffInfo } from '../buff/buffInfo'
import { changeHp, type HurtOptions } from '../damage/hpChange'
import { ELF_ENEMY_ID, ELF_MY_ID } from '../field/objectIds'
import { BattleMoveAction } from '../movement/battleMoveAction'
import { BehitFlyAction } from '../movement/behitFlyAction'
import { TILT_RIGHT } from '../movement/sceneObjInfo'
import { SkillInfo } from '../skill/skillInfo'
import type { SkillItem } from '../skill/skillItem'
import { type EffectEntry, PropertyData } from './propertyData'
import { RoleLife } from './roleLife'
import { createSkill, createSkillById, elfSkills, templateSkills } from './roleSkills'

/** Milliseconds that a dead fighter lies on the field. */
export const DIE_TIME = 1000
/** After this time a wave's enemies fight, whether or not they have walked in. */
const LATE_START_TIME = 1000
/** The triggers that a buff against passive skills blocks. */
const BLOCKABLE: readonly number[] = [S.passive_active_by_miss, S.passive_active_by_miss_has_buff, S.passive_active_by_team_hp]

/** One fighter: a hero, a monster, a summon, the leader or an elf carrier. Its plain values are listed in `RoleMarks`. */
export class RoleInfo extends RoleLife {
  private readonly propertyData: PropertyData = new PropertyData(this)
  readonly buffInfo: BuffInfo = new BuffInfo(this)
  /** Null while the fighter is blank. */
  skillInfo: SkillInfo | null = null
  readonly stateController: StateController = new StateController(this)
  private flyAction: BehitFlyAction | null = null
  private moveAction: BattleMoveAction | null = null

  // Set-up

  /** `objId` and `objType` must be set before. */
  setTemplate(templateId: number, stage: number, star: number, shapeId = 0): void {
    const wearsSkin = shapeId !== 0 && this.objType !== S.LEADER_TYPE
    const skin = wearsSkin ? configHub.roleTemplateList.getInfo(shapeId) : null
    this.templateId = templateId
    this.template = skin ?? configHub.roleTemplateList.getInfo(templateId)
    this.skinRoleId = skin ? (configHub.fashionTemplateList.getTemp(shapeId)?.roleId ?? 0) : 0
    this.isBlank = this.template === null
    this.isElf = this.objId === ELF_MY_ID || this.objId === ELF_ENEMY_ID
    this.stage = stage
    this.star = star
    this.shapeId = shapeId
    this.setFigureTmp(shapeId !== 0 && !wearsSkin ? shapeId : this.template?.figureId)
    this.initSkillInfo()
    this.setRotation(TILT_RIGHT, 0, 0)
  }

  initSkillInfo(): void {
    this.addSkills(templateSkills(this))
  }

  setPlace(place: number): void {
    this.place = place
  }

  setIsEnemy(isEnemy: boolean): void {
    this.isEnemy = isEnemy
    this.resetRotation()
  }

  resetRotation(): void {
    this.setTargetX(this.isEnemy ? -1 : 1)
  }

  /** With a `fight` of 0 the power is computed from the list. */
  setPropertys(fight: number, list: readonly PropertyItem[]): void {
    this.propertyData.setData(list)
    this.fight = fight || PropertyType.getFightByPropList(list)
  }

  /** Each id is a template times 100 plus a level. */
  setOtherSkills(skillIds: readonly number[]): void {
    this.addSkills(skillIds.map(id => createSkillById(this.sceneInfo, id)))
  }

  setPassiveSkill(): void {
    this.skillInfo?.parsePassiveSkill()
  }

  setShapeBullet(bulletFigureId: number, wingFigureId: number): void {
    if (this.shapeId && bulletFigureId) this.bulletShapeId = bulletFigureId
    this.winId = wingFigureId
  }

  parseElfSkillId(elfIds: readonly number[] | null): void {
    this.elfIdList = elfIds
    if (elfIds) this.addSkills(elfSkills(this.sceneInfo, elfIds))
  }

  setLeaderUsePropSkill(templateIds: readonly number[]): void {
    this.addSkills(templateIds.map(id => createSkill(this.sceneInfo, id, 1)))
  }

  /** The skill of the leader's tap. */
  setLeaderSkillState(templateId: number): void {
    const skill = createSkill(this.sceneInfo, templateId, 1)
    if (skill) this.skillInfo?.setLeaderSkillState(skill)
  }

  setCaller(caller: RoleInfo): void {
    this.cachedCaller = caller
    this.callerId = caller.objId
    this.isCallMonster = this.objType !== S.AOE_TYPE
  }

  /** The fighter counts as held still from now until its first `resumeFight`. */
  setCreateTime(): void {
    this.stopTime = this.sceneInfo.battleTimeSec
  }

  setReserverEffectId(): void {
    this.reserverEffectId = configHub.conditionTemplateList.getValueList(ConditionType.Reserver_Show_Data)[1] ?? 0
  }

  // Identity and links

  isSelfTemp(templateId: number): boolean {
    return templateId === this.templateId || (this.skinRoleId !== 0 && templateId === this.skinRoleId)
  }

  /** The summoner, while it is on the field. */
  get caller(): RoleInfo | null {
    if (this.cachedCaller?.objId !== this.callerId) this.cachedCaller = this.sceneInfo.getAttackableInfo(this.callerId)
    return this.cachedCaller
  }

  /** The fighter that this one follows, while it is on the field. */
  get follower(): RoleInfo | null {
    return this.sceneInfo.getAttackableInfo(this.followerId)
  }

  getPropertys(): PropertyData {
    return this.propertyData
  }

  // Fighting

  /** Heals (above 0) or hurts the fighter, and answers the amount after factors and defences: see `damage/hpChange.ts`. */
  changeHp(amount: number, source: RoleInfo | null, options?: HurtOptions): number {
    return changeHp(amount, this, source, options)
  }

  /**
   * Starts the AI, but not that of a fighter that lies still until it relives. With `resume`, cool-downs, buffs and the end of
   * life go on from where the fighter was held.
   */
  startFight(resume = false): void {
    if (!this.getIsLowCombat()) this.stateController.start()
    if (!resume) return
    this.buffInfo.startBuff()
    if (this.stopTime === null) return
    const held = this.sceneInfo.battleTimeSec - this.stopTime
    this.skillInfo?.changeUseTime(held)
    if (this.endTime > 0) this.endTime += held
    this.stopTime = null
  }

  resumeFight(): void {
    this.startFight(true)
  }

  /** Stops the AI. With `hold`, buffs and cool-downs stand still, too. */
  stopFight(hold = false): void {
    this.stateController.stop()
    if (!hold) return
    this.attackerList.clear()
    this.buffInfo.stopBuff()
    this.stopTime = this.sceneInfo.battleTimeSec
  }

  checkNeedInitiate(): void {
    const isIdle = this.isEnemy && !this.isInitiating && !this.getIsLowCombat()
    if (isIdle && this.sceneInfo.currentWaveRunTime >= LATE_START_TIME) this.resumeFight()
  }

  /** When the fighter starts to walk in: uses its entry skills and tells the scene what its passives wait for. */
  useSkillByInScene(): void {
    const { skillInfo, sceneInfo } = this
    if (!skillInfo) return
    for (const skill of skillInfo.getNeedUseSkillInScene()) this.stateController.doAttackByNoWalk(skill)
    for (const skill of skillInfo.passiveSkills.get(S.passive_active_by_has_counter) ?? []) {
      const { group } = triggerValuesOf<typeof S.passive_active_by_has_counter>(skill.getPasvArg())
      sceneInfo.needCheckBuffGroupIds ??= []
      if (!sceneInfo.needCheckBuffGroupIds.includes(group)) sceneInfo.needCheckBuffGroupIds.push(group)
    }
    if (this.getHasPassive(S.passive_active_by_enemy_in_control)) sceneInfo.needCheckCutBuff = true
  }

  useLeaderNormalSkill(): void {
    this.stateController.useLeaderNormalSkill()
  }

  getHasPassive(code: number): boolean {
    return this.skillInfo?.passiveSkills.has(code) ?? false
  }

  /** Uses every passive skill of a trigger that passes the test (null passes all) against the other party. */
  doCheckUsePassiveSkill(
    code: number,
    test: ((skill: SkillItem, holder: RoleInfo) => boolean) | null,
    otherParty: RoleInfo | null = null,
    checkUsable = true,
    triggerCode = code,
  ): void {
    const skills = this.skillInfo?.passiveSkills.get(code)
    if (!skills) return
    for (const skill of skills) {
      if (this.buffInfo.getCannotUsePassiveSkill() && BLOCKABLE.includes(code)) continue
      if (checkUsable && !skill.getCanUse()) continue
      if (!test || test(skill, this)) this.stateController.useSkillByPassive(skill, otherParty, triggerCode)
    }
  }

  doCheckHandlerSpecialData(code: number, handle: (entry: EffectEntry) => void, withMomentary = false): void {
    const entries = this.getPropertys().getSpecialData(code, withMomentary)
    if (entries) for (const entry of entries) handle(entry)
  }

  /** A fighter that dies for good stops all that it does, and leaves the field a second later. */
  setDeadState(state: number): void {
    const { stateInfo, sceneInfo } = this
    stateInfo.setState(state)
    if (!stateInfo.getIsDead() || stateInfo.isStateSame()) return
    sceneInfo.skillMoves.clearEffectInfoByAttack(this.objId)
    this.stopFight()
    this.walkStop()
    this.actionReset()
    if (this.followCallerMonster) sceneInfo.sceneObjList.removeObj(this.followCallerMonster.objId)
    this.followCallerMonster = null
    this.dieStartTime = sceneInfo.battleTimeSec
    sceneInfo.ticks.addTick(this.dieTick, this)
  }

  // Movement and looks. A riding summon does as its summoner does.

  override setPosition(x: number, z: number, y?: number): void {
    super.setPosition(x + this.posSffsetX, z + this.posSffsetZ, y)
    this.followCallerMonster?.setPosition(x + this.posSffsetX, z + this.posSffsetZ, y)
  }

  override setTargetX(direction: number): void {
    super.setTargetX(direction)
    this.followCallerMonster?.setTargetX(direction)
  }

  override walkStart(): void {
    super.walkStart()
    this.followCallerMonster?.walkStart()
  }

  override walkStop(): void {
    super.walkStop()
    this.followCallerMonster?.walkStop()
    // A riding summon has no walk of its own, so its view learns only here that the walk is over.
    this.followCallerMonster?.walkComplete()
  }

  /** An absolute size; 0 restores that of the figure. */
  changeScale(size: number): void {
    if (size === this.sizeChange) return
    this.sizeChange = size
    if (size === 0) this.restoreFigureScale()
    else this.setFigureScale(size, size, size)
  }

  inSceneCompleteUpdateSpeed(): void {
    this.propertyData.inSceneCompleteUpdateSpeed()
  }

  doBehitFly(speedAdd: number, acceleration: number, jerk: number, minIntervalMs = 0): void {
    this.flyAction ??= new BehitFlyAction(this)
    this.flyAction.play(speedAdd, acceleration, jerk, minIntervalMs)
  }

  playMoveAction(target: Point3, seconds: number, facing = 0): void {
    this.moveAction ??= new BattleMoveAction(this)
    this.moveAction.play(target, seconds, facing)
  }

  actionReset(): void {
    this.flyAction?.reset()
    this.moveAction?.reset()
  }

  /** Schedules moves and knock-backs, or shows an effect. A group is id, delay and parameters. */
  createSpecialEffectAction(
    eventType: number,
    group: readonly number[] | null,
    attacker: RoleInfo,
    target: RoleInfo | null = null,
    skill: SkillItem | null = null,
    groups: readonly (readonly number[])[] | null = null,
  ): void {
    this.sceneInfo.skillMoves.createSpecialEffectAction(eventType, group, attacker, target, skill, groups)
  }

  /** Shows a be-hit effect on this fighter; an id of 0 is none. */
  showEffect(effectId: number): void {
    if (effectId > 0) this.createSpecialEffectAction(S.skillData_behit_effect, [effectId, 0], this, this)
  }

  override reset(): void {
    this.actionReset()
    this.sceneInfo.ticks.removeTick(this.dieTick, this)
    this.stateController.clear()
    this.propertyData.reset()
    this.stateInfo.reset()
    this.buffInfo.reset()
    this.skillInfo?.dispose()
    this.skillInfo = null
    super.reset()
  }

  protected addSkills(skills: readonly (SkillItem | null)[]): void {
    this.skillInfo ??= new SkillInfo(this)
    for (const skill of skills) if (skill) this.skillInfo.addSkill(skill)
  }

  private dieTick(): void {
    const { sceneInfo } = this
    if (sceneInfo.battleTimeSec - this.dieStartTime <= DIE_TIME) return
    sceneInfo.ticks.removeTick(this.dieTick, this)
    sceneInfo.sceneObjList.removeObj(this.objId)
  }
}
