/*
 * Turns one skill use into timed phases, and each phase into effects on selected targets.
 * `useSkill` sets up the state of the use and registers `tick`, which fires the phases as they
 * fall due; a phase then acts at once, after a fixed delay or when its bullet lands. Delayed
 * actions sit in a list with a tick of its own, so they outlive the use that made them. Since
 * effects can re-enter the controller, `useSerial` is compared after each call that may do so.
 * `setInfo` must come before any use.
 */
import { valuesOf } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType } from '#config/eventType.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { configHub } from '#hubs'
import { giveBuff } from '../buff/fighterBuffs'
import { doAngerAction } from '../damage/anger'
import { processAttackAction } from '../damage/attackActions'
import { DelayActionInfo } from '../delayActionInfo'
import type { AoeInfo } from '../field/aoeInfo'
import { isArea, ownerOf } from '../fighter/kinds'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import { getBulletHitTargetTime, rapidRateOf } from '../movement/skillMoves'
import type { SceneInfo } from '../sceneInfo'
import { UNIT } from '../shares'
import { applyPhase } from './applyPhase'
import { type DelayedAction, DelayedActions } from './delayedActions'
import type { SkillItem } from './skillItem'
import { SkillPhase } from './skillPhase'
import { deriveProperties, placeSummon, type SummonOrder } from './summons'
import { selectTargets } from './targetTypes'

const BuffSide = { other: 0, same: 1, both: 2 } as const

/** A buff, its chance, and on which side it lands (`BuffSide`). */
interface BuffChance {
  readonly buff: number
  readonly chance: number
  readonly side?: number
}

/**
 * Runs the skill uses of one fighter on the battle clock. A fighter has two: one for what its AI chooses, one for its
 * passive skills. The effects of a phase can break the use, start another on the same controller or remove the fighter.
 */
export class SkillController {
  private role!: RoleInfo
  private scene!: SceneInfo
  private _skillInfo: SkillItem | null = null
  private _mainTargetId = 0
  private _currentIndex = 0
  private _attackTimes = 0
  private _attackDelayList: readonly number[] = []
  private _skillStartTime = 0
  /**
   * Multiplies phase delays, the break window and bullet flights: 0.5 halves them, 1 leaves them
   * as they are.
   */
  private _currentRapid = 1
  private _canBreakEndTime = 0
  private _nextPhaseTime = 0
  /**
   * True from the moment a started use may fire phases until `clear`; `tick` does nothing while it
   * is false.
   */
  private _isInUseKill = false
  /**
   * Holds actions of earlier uses as well. Ending a use leaves it alone; only `reset` empties it.
   */
  private readonly _delayActionList = new DelayedActions()
  /** Ids of the rotation, and the place of the one whose turn it is. */
  private readonly _allEnemyList: number[] = []
  private _selectEnemyIndex = 0
  /** Changes whenever a use starts or ends, so that a running phase can tell that its use is over. */
  private useSerial = 0

  constructor(private readonly _isPassive = false) {}

  static forPassives(): SkillController {
    return new SkillController(true)
  }

  setInfo(role: RoleInfo): void {
    this.role = role
    this.scene = role.sceneInfo
  }

  getMainTargetId(): number {
    return this._mainTargetId
  }

  /** For the leader's tap: fires only the first phase, at once. It acts only through its bullets. */
  useSkillRightnow(mainTargetId: number, skill: SkillItem): void {
    // Skill, main target and phase index must be set first, because target selection and `shoot`
    // read them from the fields.
    this._skillInfo = skill
    this._mainTargetId = mainTargetId
    this._currentIndex = 0
    processAttackAction(this.role, this.getMainTarget(), skill, 0)
    const targets = this.doSelectTarget()
    if (skill.getBulletSpeed(0) > 0) for (const target of targets) this.shoot(skill, target, 1, false)
    // Also ends a use that was running on this controller, whose skill has just been replaced.
    this.clear()
  }

  /** Starts a use. One that is running loses its remaining phases, but not its bullets in flight. */
  useSkill(mainTargetId: number, skill: SkillItem): void {
    const { role, scene } = this
    const now = scene.battleTimeSec
    // Taken before anything that can re-enter, so that the comparison below notices a use started
    // in between.
    const serial = ++this.useSerial
    skill.clearLastState()
    this._skillInfo = skill
    this._mainTargetId = mainTargetId
    this._allEnemyList.length = 0
    this._selectEnemyIndex = 0
    this._currentIndex = 0
    this._attackTimes = skill.getAttackTimes()
    this._attackDelayList = skill.getAttackDelay()
    this._skillStartTime = now
    this._currentRapid = rapidRateOf(role, skill)
    // For a start at 1000, a window of 400 and a factor of 0.5, breaks end the use until just
    // before 1200.
    this._canBreakEndTime = now + skill.getCanBreakTime() * this._currentRapid
    // The fallback for an empty delay list: `schedulePhase` then leaves the time alone and the
    // first phase is due at once.
    this._nextPhaseTime = now
    this.schedulePhase()

    const main = this.getMainTarget()
    // A bullet with `isBehitBullet` is shown by its phase instead, once for each target; showing
    // it here too would double it.
    if (!(skill.isBehitBullet && skill.getBulletSpeed(0) > 0)) processAttackAction(role, main, skill, 0)
    const { moveAction } = skill.levelData
    if (moveAction.length > 0) role.createSpecialEffectAction(S.skillData_move, null, role, main, skill, moveAction)
    // An area object's attack fills the anger of its owner.
    this.doAttackAddAnger(ownerOf(role), skill)
    // Full anger fires passive skills, which may have taken this controller over.
    if (serial !== this.useSerial) return
    if (!isArea(role)) role.mainTargetId = this._mainTargetId
    this._isInUseKill = true
    if (!this._isPassive) role.currentUsingSkill = skill
    // Registered before the direct call, because a use with one immediate phase ends inside it and
    // must find its tick there to remove. The call itself makes a phase without delay fire at the
    // moment of the start.
    scene.ticks.addTick(this.tick, this)
    this.tick()
    if (skill.isElfIndex !== null && scene.settings.runsRules) scene.event(EventType.Elf_Skill_Use_Main, skill)
  }

  /** After the break window a break without force resets only what is shown; the phases go on. */
  beBreakSkill(force = false): void {
    // The end of the window is outside it: a break at exactly `_canBreakEndTime` leaves the phases
    // running.
    if (force || this.scene.battleTimeSec < this._canBreakEndTime) this.cutOffCurrentSkill()
    this.role.actionReset()
    this.scene.skillMoves.clearEffectInfoByAttack(this.role.objId)
    this.scene.observer.skillBroken(this.role, force)
  }

  cutOffCurrentSkill(): void {
    this.role.hardStraightTime = 0
    this.clear()
  }

  /**
   * True when nothing is running. Otherwise strictly more than `bigBreakTime` must have passed,
   * and the rapid factor does not shorten that time.
   */
  checkCanBebreakByBig(): boolean {
    if (!this._isInUseKill || !this._skillInfo) return true
    return this.scene.battleTimeSec - this._skillStartTime > this._skillInfo.levelData.bigBreakTime
  }

  /**
   * Selects for the current phase, so it may give other fighters in a later phase of the same use.
   */
  doSelectTarget(): readonly RoleInfo[] {
    const skill = this._skillInfo
    if (!skill) return []
    const selection = {
      list: this.scene.sceneObjList,
      user: this.role,
      main: this.getMainTarget(),
      skill,
      nextInTurn: this.nextInTurn,
    }
    return selectTargets(selection, this._currentIndex)
  }

  /**
   * Gives the next living candidate of the rotation. The ids are taken from the first non-empty
   * list in a use and kept, so later candidates do not join. With ids 4, 7 and 9 successive calls
   * give 4, 7, 9 and 4 again, the index going from 2 to (2 + 1) % 3 = 0. A property rather than a
   * method, so that it keeps `this` when handed to the target selection.
   */
  private readonly nextInTurn = (candidates: readonly RoleInfo[]): RoleInfo | null => {
    const ids = this._allEnemyList
    if (ids.length === 0) for (const candidate of candidates) ids.push(candidate.objId)
    for (let i = this._selectEnemyIndex; i < ids.length; i++) {
      const role = this.scene.getAttackableInfo(ids[i])
      if (!role || role.getIsDead()) continue
      this._selectEnemyIndex = (i + 1) % ids.length
      return role
    }
    return null
  }

  private getMainTarget(): RoleInfo | null {
    return this.scene.getAttackableInfo(this._mainTargetId)
  }

  /** Fires every phase that is due. */
  tick(): void {
    const serial = this.useSerial
    // A loop, since one step of the clock can pass several due times and phases may share one.
    while (this._isInUseKill && this._skillInfo && this.scene.battleTimeSec >= this._nextPhaseTime) {
      this.firePhase(this._skillInfo)
      // The effects ended this use or began another. Counting on would advance the index of the
      // new use.
      if (serial !== this.useSerial) return
      if (++this._currentIndex < this._attackTimes) this.schedulePhase()
      else this.finishUse()
    }
  }

  /** A phase without a time of its own fires with the one before. */
  private schedulePhase(): void {
    if (this._currentIndex >= this._attackDelayList.length) return
    // Counted from the start of the use, not from the phase before, so late ticks do not add up.
    // Delays 0, 500 and 1000 with factor 0.5 and a start at 2000 give 2000, 2250 and 2500.
    this._nextPhaseTime = this._skillStartTime + this._attackDelayList[this._currentIndex] * this._currentRapid
  }

  /**
   * A bullet speed takes precedence over a fixed delay, and without either the effects run at once
   * on all targets together. Bullets and delays make one action for each target, and `doOnce`
   * marks the first so that what belongs to the whole phase is not repeated.
   */
  private firePhase(skill: SkillItem): void {
    const phase = this._currentIndex
    const targets = this.doSelectTarget()
    const bloodDelay = skill.getBloodDelay(phase)
    if (skill.getBulletSpeed(phase) > 0) {
      // Only the first effect of the phase is looked at for element bullets.
      const [first] = skill.getSkillEffectList(phase)
      for (let i = 0; i < targets.length; i++) {
        if (skill.isBehitBullet) processAttackAction(this.role, targets[i], skill, phase)
        if (first?.[0] === S.skill_effect_creat_effect_by_random) this.drawElements(skill, targets[i], first)
        this.shoot(skill, targets[i], this._currentRapid, i === 0)
      }
    } else if (bloodDelay > 0) {
      // The fixed delay is not multiplied by the rapid factor.
      for (let i = 0; i < targets.length; i++) this._delayActionList.addLast(this.delay(skill, targets[i], bloodDelay, i === 0))
    } else this.doSkillEffect(skill, phase, targets, this._mainTargetId, this._attackTimes, true)
  }

  private drawElements(skill: SkillItem, target: RoleInfo, entry: EffectEntry): void {
    const { elements } = valuesOf<typeof S.skill_effect_creat_effect_by_random>(entry)
    const flags: number[] = []
    const bullets: number[] = []
    // The list holds triples of element, chance and bullet, each rolled on its own. An incomplete
    // triple at the end is ignored. From 1, 5000, 801, 2, 2000, 802 with only the first roll
    // passing come the flags [1] and the bullets [801].
    for (let i = 0; i + 2 < elements.length; i += 3) {
      if (!this.scene.succeeds(elements[i + 1])) continue
      flags.push(elements[i])
      bullets.push(elements[i + 2])
    }
    // Replaces the flags of an earlier draw, also with an empty list when no roll passes.
    target.createElementBallFlags = flags
    processAttackAction(this.role, target, skill, this._currentIndex, bullets)
  }

  private shoot(skill: SkillItem, target: RoleInfo, rapid: number, doOnce: boolean): void {
    // The flight is measured once, at the shot, so the landing time stays fixed when the target
    // moves.
    const flight = this.getBulletHitTargetTime(skill.getBulletSpeed(this._currentIndex), this.role.objId, target.objId)
    this._delayActionList.addFirst(this.delay(skill, target, flight * rapid, doOnce))
  }

  /** Makes a delayed action of the current phase and sees that the runner ticks. */
  private delay(skill: SkillItem, target: RoleInfo, wait: number, doOnce: boolean): DelayedAction {
    this.scene.ticks.addTick(this.delayActionTick, this)
    const time = this.scene.battleTimeSec + wait
    // Index, main target and phase count are copied into the action, since a later use may have
    // changed the fields before it lands.
    return new DelayActionInfo(skill, this._currentIndex, target.objId, time, this._mainTargetId, this._attackTimes, doOnce)
  }

  private finishUse(): void {
    this.clear()
    const { role } = this
    // Reached only after the last phase. A use that is cut off goes through `clear` alone and does
    // not remove the object here.
    if (isArea(role) && (role as AoeInfo).aoeTemplate?.isUseDead) this.scene.sceneAoeList.removeAoe(role.objId)
  }

  /** Milliseconds, for a speed in scene units a second. */
  getBulletHitTargetTime(speed: number, shooterId: number, targetId: number): number {
    return getBulletHitTargetTime(speed, this.scene.getAttackableInfo(shooterId), this.scene.getAttackableInfo(targetId))
  }

  delayActionTick(): void {
    this._delayActionList.applyDue(this.scene.battleTimeSec, this.applyDelayed)
    // Checked after the due actions have run, because their effects may have added new ones that
    // still need the tick.
    if (this._delayActionList.isEmpty()) this.scene.ticks.removeTick(this.delayActionTick, this)
  }

  private readonly applyDelayed = ({ skill, attackIndex, targetId, mainTargetId, maxIndex, doOnce }: DelayedAction): void => {
    const target = this.scene.getAttackableInfo(targetId)
    // A target that has left gives an empty list; the phase is applied all the same.
    this.doSkillEffect(skill, attackIndex, target ? [target] : [], mainTargetId, maxIndex, doOnce)
  }

  doSkillEffect(
    skill: SkillItem,
    phase: number,
    targets: readonly RoleInfo[],
    mainTargetId: number,
    phaseCount: number,
    doOnce: boolean,
  ): void {
    applyPhase(new SkillPhase(this, this.role, skill, phase, targets, mainTargetId, doOnce), phaseCount)
  }

  /** Keeps the fighters of the other side (mode 0), of this one (1) or of both (2 or none). */
  filterBuffTargetList(roles: readonly RoleInfo[], mode: number = BuffSide.both): readonly RoleInfo[] {
    if (mode === BuffSide.both) return roles
    // Sides are relative to this controller's fighter, not to whoever releases the buff.
    return roles.filter(role => mode === (role.isEnemy === this.role.isEnemy ? BuffSide.same : BuffSide.other))
  }

  addBuffListToRoleList(entries: readonly BuffChance[], roles: readonly RoleInfo[]): void {
    for (const { buff, chance, side } of entries) this.addBuffToRoleList(this.filterBuffTargetList(roles, side), buff, chance)
  }

  /**
   * Rolls the chance anew for each fighter, so one call may reach only some of them. An id without
   * a template does nothing.
   */
  addBuffToRoleList(roles: readonly RoleInfo[], buffId: number, chance: number, releaser = this.role, level?: number): void {
    const { scene } = this
    if (!configHub.buffTemplateList.getInfo(buffId)) return
    for (const role of roles) {
      if (scene.succeeds(chance)) giveBuff(releaser, role, buffId, { levelCount: level })
    }
  }

  doAttackAddAnger(role: RoleInfo | null, skill: SkillItem): void {
    if (!role || role.buffInfo.getCannotAttackAnger()) return
    const { attackAnger, attackAngerRate } = role.getPropertys()
    this.gainAnger(role, skill.getAttackAnger(), attackAnger, attackAngerRate)
  }

  doBehitAddAnger(role: RoleInfo | null, skill: SkillItem): void {
    if (!role || role.buffInfo.getIsNoAddBehitAnger()) return
    const { behitAnger, behitAngerRate } = role.getPropertys()
    this.gainAnger(role, skill.getBehitAnger(), behitAnger, behitAngerRate)
  }

  private gainAnger(role: RoleInfo, ofSkill: number, extra: number, rate: number): void {
    // An extra of 10, a skill value of 91 and a rate of 0.5 give floor(101 × 1.5) = 151. The extra
    // counts only when the skill itself gives anger.
    const gain = Math.floor((extra + ofSkill) * (1 + rate))
    if (ofSkill > 0 && gain > 0) doAngerAction(role, gain)
  }

  addAoe(targets: readonly RoleInfo[], aoeTemplateId: number): void {
    // What an area object calls belongs to its owner, and without an owner nothing is called.
    const owner = ownerOf(this.role)
    if (owner) this.scene.sceneAoeList.callAoeByOutside(owner, targets, aoeTemplateId)
  }

  /**
   * Creates `count` monsters for each target, so 2 for 3 targets make 6, each with its own
   * position and properties. Without a target or a summoner nothing appears, and the limit is not
   * applied either.
   */
  addMonster(targets: readonly RoleInfo[], { role, count, most, life = 0, offset = 0, placement, depth = 0 }: SummonOrder): void {
    const summoner = ownerOf(this.role)
    if (!summoner || targets.length === 0) return
    const list = this.scene.sceneObjList
    for (const target of targets) {
      for (let i = 0; i < count; i++) {
        const position = placeSummon(summoner, target, placement, offset / UNIT, depth / UNIT)
        const properties = this.getMonsterPropertys(summoner, role)
        list.createMonster(summoner, { templateId: role, properties, position, targetId: target.objId, life })
      }
    }
    // Applied once after all are created, so the side may exceed `most` while the loops run.
    list.deleteLimitMonster(summoner.isEnemy, role, most)
  }

  getMonsterPropertys(summoner: RoleInfo, roleId: number): PropertyItem[] {
    // An unknown role id gives an empty base list.
    return deriveProperties(summoner, configHub.roleTemplateList.getInfo(roleId)?.propertys ?? [])
  }

  /** No further phase fires, also when the fighter starts again. Delayed actions go on. */
  stop(): void {
    this.scene.ticks.removeTick(this.tick, this)
  }

  clear(): void {
    this.stop()
    // Makes a phase that is still running return to `tick` as outdated, so no further one is
    // scheduled for it.
    this.useSerial++
    this._isInUseKill = false
    this.role.currentUsingSkill = null
    this.role.needClearNormalAttackCd = false
  }

  /**
   * Unlike `clear`, it also discards bullets in flight and fixed delays. With the skill gone,
   * `tick` fires no phase until the next use.
   */
  reset(): void {
    this.useSerial++
    this._skillInfo = null
    this._delayActionList.clear()
    this.scene.ticks.removeTick(this.delayActionTick, this)
  }
}
