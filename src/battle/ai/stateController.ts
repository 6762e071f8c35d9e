import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { Point2 } from '#core/math/geometry'
import { SECOND_MS } from '#core/time/durations'
import { doAngerAction } from '../damage/anger'
import { isArea } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { SkillController } from '../skill/skillController'
import type { SkillItem } from '../skill/skillItem'
import { getAttackPoint } from './approach'
import { checkMaidFollowState } from './follow'
import { doSelectMainTarget, face } from './mainTarget'
import { doCheckSkillUseActiveEffect, useTimedPassives } from './timedPassives'
import { bleed, giveFightTimeBuffs } from './timeline'
import { denyUltimate, doCheckTriggerByTeamUltimate } from './ultimate'

/** Milliseconds after which the goal of a walk is computed again. */
const REAIM_TIME = 300
const PARALYSIS_CHANCE = 0.5
const PARALYSIS_TIME = 1000
const LOST_SOULS_ANGER = 50
const ACTIVE_SKILL = 0
const PASSIVE_SKILL = 1

/** The AI of one fighter or area object: picks a skill and its main target, walks into reach and starts the skill. */
export class StateController {
  readonly _skillController = new SkillController()
  readonly _passiveSkillController = SkillController.forPassives()
  /** A normal attack to repeat in place of the next change-skill. */
  lastUseSkill: SkillItem | null = null

  /** The skill that the fighter wants to use, while it still walks into reach. */
  private currentSkill: SkillItem | null = null
  private mainTargetId = 0
  /** When the AI gave its last walk order; 0 for none. */
  private walkTime = 0
  /** When the last once-a-second step ran. */
  private timelineCheckTime = -SECOND_MS
  /** Milliseconds that the AI has run, over all stops. */
  private liveBattleTime = 0

  /** The fighter is still blank here. */
  constructor(readonly fighter: RoleInfo) {
    this._skillController.setInfo(fighter)
    this._passiveSkillController.setInfo(fighter)
  }

  start(): void {
    this.fighter.isInitiating = true
    this.fighter.sceneInfo.ticks.addTick(this.tick, this)
  }

  stop(): void {
    this.forgetPlan()
    this.walkTime = 0
    this.timelineCheckTime = -SECOND_MS
    this._skillController.stop()
    this._passiveSkillController.stop()
    this.fighter.isInitiating = false
    this.fighter.sceneInfo.ticks.removeTick(this.tick, this)
  }

  clear(): void {
    this.stop()
    this._skillController.reset()
    this._passiveSkillController.reset()
    this.lastUseSkill = null
    this.liveBattleTime = 0
  }

  /** Chooses the main target and starts to use the skill. A skill that finds none is ready again after half its cool-down. */
  doAttack(skill: SkillItem): void {
    this.mainTargetId = doSelectMainTarget(this.fighter, skill)
    if (this.mainTargetId || skill.getMainType() <= 0) this.doFixPathToAttack(skill)
    else skill.setLastUseTime(this.fighter.sceneInfo.battleTimeSec - skill.cd / 2)
  }

  /** Interrupts what the fighter does, and starts to use the skill against the given target. */
  doAttackByActive(skill: SkillItem, target: RoleInfo | null): void {
    if (this.fighter.getIsDead()) return
    this.forceBreak()
    if (target) {
      this.mainTargetId = target.objId
      face(this.fighter, target)
    }
    this.doFixPathToAttack(skill)
  }

  /** Starts the skill where the fighter stands, without cool-down, cost or use count. */
  doAttackByNoWalk(skill: SkillItem): void {
    const targetId = doSelectMainTarget(this.fighter, skill)
    if (!this.fighter.isBlank) this._skillController.useSkill(targetId, skill)
  }

  useLeaderNormalSkill(): void {
    const skill = this.fighter.skillInfo?.getLeaderNormalSkill()
    if (skill) this._skillController.useSkillRightnow(doSelectMainTarget(this.fighter, skill), skill)
    else console.log('主角没有普攻')
  }

  useSkillByPassive(skill: SkillItem, otherParty: RoleInfo | null = null, triggerCode?: number): void {
    if (this.fighter.isBlank || !skill.getCanUse()) return
    const now = this.fighter.sceneInfo.battleTimeSec
    if (otherParty && triggerCode === S.passive_active_by_dying_team_noself) otherParty.passiveActiveBySelfTime = now
    skill.setLastUseTime(now)
    skill.useTimes++
    this._passiveSkillController.useSkill(otherParty?.objId ?? 0, skill)
  }

  /** Drops the plan and the walk; the running skill ends when forced, or while it can still be broken. */
  beBreakSkill(force = false): void {
    this.forgetPlan()
    if (this.walkTime !== 0) this.fighter.walkStop()
    this.walkTime = 0
    this._skillController.beBreakSkill(force)
  }

  forceBreak(): void {
    this.beBreakSkill(true)
  }

  private tick(elapsed: number): void {
    const { fighter } = this
    this.liveBattleTime += elapsed
    if (fighter.getIsDead()) return
    const now = fighter.sceneInfo.battleTimeSec
    if (fighter.objType === S.OBJ_TYPE) this.doSomeBattleLogicInTimeline(now)
    // Bleeding and skills can take the fighter down, or off the field, which stops the AI.
    if (fighter.isInitiating) this.doCheckUseUltimateSkill()
    if (!fighter.isInitiating || fighter.isMoving || fighter.hardStraightTime > now) return
    if (fighter.isWalking && now - this.walkTime < REAIM_TIME) return

    const followPoint = checkMaidFollowState(fighter)
    if (followPoint) this.walkTo(followPoint, null)
    else if (this.currentSkill) this.doFixPathToAttack(this.currentSkill)
    else this.pickSkill(now)
  }

  private doSomeBattleLogicInTimeline(now: number): void {
    const { fighter } = this
    if (now - this.timelineCheckTime >= SECOND_MS) {
      doAngerAction(fighter, fighter.getPropertys().addAngerBySec)
      this.timelineCheckTime = now
      useTimedPassives(fighter)
    }
    if (fighter.startPlayTimeEffect) giveFightTimeBuffs(fighter, this.liveBattleTime)
    bleed(fighter)
  }

  private doCheckUseUltimateSkill(): void {
    const { fighter } = this
    if (isArea(fighter) || fighter.isCallMonster || !fighter.buffInfo.getCanUseBigSkill()) return
    const ultimate = this._skillController.checkCanBebreakByBig() ? fighter.skillInfo?.getCanUseUltimateSkill() : null
    if (!ultimate || denyUltimate(fighter, ultimate)) return
    this.forceBreak()
    this.doAttack(ultimate)
  }

  private pickSkill(now: number): void {
    const { fighter } = this
    const skill = fighter.skillInfo?.getCanUseSkill()
    if (!skill) return
    const isParalysed = fighter.buffInfo.getIsParalysis() && fighter.sceneInfo.random() < PARALYSIS_CHANCE
    if (isParalysed) fighter.hardStraightTime = now + PARALYSIS_TIME
    else this.doAttack(skill)
  }

  /** Walks into reach and starts the skill there. A fighter that may not walk uses it from where it stands. */
  private doFixPathToAttack(skill: SkillItem): void {
    const { fighter } = this
    if (fighter.getIsDead()) return
    this.currentSkill = skill
    const target = fighter.sceneInfo.getAttackableInfo(this.mainTargetId)
    if (target?.getIsLowCombat()) {
      this.mainTargetId = doSelectMainTarget(fighter, skill)
      return
    }
    const point = target && fighter.buffInfo.getCanWalk() ? getAttackPoint(fighter, target, skill) : null
    if (point) {
      fighter.sceneInfo.observer.effectsCleared(fighter)
      this.walkTo(point, this.startSkill)
      return
    }
    if (!target) this.walkTime = 0
    this.startSkill()
  }

  private walkTo(point: Point2, onArrival: (() => void) | null): void {
    this.fighter.setPath([point], onArrival, this)
    this.walkTime = this.fighter.sceneInfo.battleTimeSec
  }

  private startSkill(): void {
    const { fighter, currentSkill: chosen, mainTargetId } = this
    if (!chosen) return
    // Must come before the skill: its own effects may make a new plan, which has to stay.
    this.forgetPlan()
    const now = fighter.sceneInfo.battleTimeSec
    fighter.skillInfo?.setUseSkill(chosen)
    chosen.setLastUseTime(now, fighter.getCoolDownPercent())

    const skill = chosen.getIsChangeSkill() ? this.replace(chosen) : chosen
    const { activeType, isNotCalcRush } = skill.template
    const isRushed = !isArea(fighter) && !skill.getIsUltimate() && !isNotCalcRush
    fighter.hardStraightTime = now + skill.getHardStraight() * (isRushed ? fighter.getRapidPercent() : 1)
    if (skill.getIsUltimate()) doCheckTriggerByTeamUltimate(fighter)
    if (fighter.objType === S.OBJ_TYPE && activeType !== PASSIVE_SKILL) doCheckSkillUseActiveEffect(fighter, skill)
    if (fighter.getIsDead()) return
    if (activeType === ACTIVE_SKILL && fighter.buffInfo.getIsLostSouls()) fighter.setAngerUpdate(-LOST_SOULS_ANGER)
    this._skillController.useSkill(mainTargetId, skill)
  }

  /** The skill that a change-skill chooses by chance, or the change-skill itself when the fighter lacks that skill. */
  private replace(changeSkill: SkillItem): SkillItem {
    const skill = this.lastUseSkill ?? this.fighter.skillInfo?.getSkill(changeSkill.getChangeSkillId()) ?? changeSkill
    this.lastUseSkill = null
    return skill
  }

  private forgetPlan(): void {
    this.currentSkill = null
    this.mainTargetId = 0
  }
}
