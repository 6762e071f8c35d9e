/*
 * Applies a phase to its targets, with damage through strikeTargets or without it through
 * touchTargets. A strike computes the damage, plays the reaction, records the blood values, runs
 * the effects of a landed hit and then rewards the owner. Coefficients, on-hit buffs and the crit
 * flag travel on the phase, while the anger pause, damage total and hit count live on fighters.
 * Since reactions and buffs can remove the user midway, the code asks isUserGone again after such
 * steps.
 */
import { NumType } from '#config/battle/numType'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { PropertyId } from '#config/properties/propertyId.table'
import type { BloodValue } from '../bloodValue'
import { hasBuff } from '../buff/fighterBuffs'
import { doAngerAction } from '../damage/anger'
import { calculateHurt } from '../damage/attack'
import { processBehitAction } from '../damage/attackActions'
import { carried, lasting } from '../damage/entries'
import { checkIsHitTarget } from '../damage/hitTest'
import { stealLife } from '../damage/hpChange'
import { addBloodList, checkBloodType, sumWithShields } from '../damage/records'
import { getFinalOwner, isArea, isLeader, ownerOf } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare, shareOf } from '../shares'
import { firePassives, type TriggerTest } from './passives'
import { CERTAIN, type SkillPhase } from './skillPhase'

/** A phase without damage: the targets that it does not miss get its buffs. */
export function touchTargets(phase: SkillPhase): void {
  const { user } = phase
  for (const target of phase.targets) {
    if (phase.isUserGone()) return
    if (target.isBlank) continue
    // Played before the hit test and with no blood values, so a target that is then missed reacts
    // too.
    if (phase.showBehit) processBehitAction(user, target, phase.skill, [], phase.index)
    if (!checkIsHitTarget(user, target)) continue
    if (phase.onHitBuffs) phase.controller.addBuffListToRoleList(phase.onHitBuffs, [target])
    stealAnger(phase, target)
  }
}

/** A phase with damage. */
export function strikeTargets(phase: SkillPhase): void {
  // Paid once per phase, before the first target, so that the attack gained counts for all the
  // strikes. Area objects and phases with no positive coefficient pay nothing.
  if (!isArea(phase.user) && phase.coefficient > 0) payHpForAttack(phase)
  for (const target of phase.targets) {
    if (phase.isUserGone()) return
    if (!target.getIsLowCombat()) strike(phase, target)
  }
}

function payHpForAttack({ user }: SkillPhase): void {
  for (const { hpRate, attackRate } of carried(user, S.skill_effect_hp_change_attack)) {
    // Read anew for each entry: at 1000 health, two entries of a tenth cost 100 and then 90. The
    // attack gained is a share of the health paid, not of the attack.
    const paid = shareOf(user.getCurrentHp(), hpRate)
    user.changeHp(-paid, user)
    user.getPropertys().setRealTimeProperty([PropertyId.attack, shareOf(paid, attackRate)])
  }
}

function strike(phase: SkillPhase, target: RoleInfo): void {
  const { user, skill } = phase
  // What one target adds stays in the coefficient for the targets after it.
  phase.coefficient += exactShare(target.createElementBallFlags?.length ?? 0, phase.elementCoefficient)
  // If the coefficient is 1 and the fear of two targets adds 0.2 and 0.1, the first is struck at
  // 1.2 and the second at 1.3.
  phase.coefficient += exactShare(target.getFear(), phase.fearCoefficient)

  const values = calculateHurt(user, target, skill, phase.hitCount, phase.coefficient)
  processBehitAction(user, target, skill, values, phase.index)
  if (phase.isUserGone()) return
  const hpChange = addBloodList(values)
  // A miss or a blank target skips the landed-hit effects, but the total and the owner's reward
  // below still run.
  if (!target.isBlank && !checkBloodType(values, NumType.miss)) {
    if (phase.onHitBuffs) phase.controller.addBuffListToRoleList(phase.onHitBuffs, [target])
    if (!isLeader(user)) afterLandedHit(phase, target, values)
    if (phase.isUserGone()) return
  }
  user.lastTotalTargetHurt += hpChange
  rewardOwner(phase, target, hpChange)
}

function afterLandedHit(phase: SkillPhase, target: RoleInfo, values: BloodValue[]): void {
  const { user, skill, controller } = phase
  controller.doBehitAddAnger(target, skill)
  stealAnger(phase, target)
  for (const { group, rate } of carried(user, S.skill_effect_hit_buff_add_hp)) {
    if (hasBuff(target, group)) user.changeHp(shareOf(user.getNowLoseHp(), rate), user)
  }
  if (checkBloodType(values, NumType.crit)) afterCrit(phase, target)
  // A hit that sums to zero even with shields does not use up the target's first hit, so a later
  // phase can still claim it.
  if (sumWithShields(values) !== 0 && !skill.targetActiveOnce.includes(target.objId)) {
    // Listed before the effects run, so a hit that they set off with this skill cannot claim the
    // first hit again.
    skill.targetActiveOnce.push(target.objId)
    afterFirstHit(phase, target)
  }
  for (const fire of carried(user, S.skill_effect_fire_effect)) {
    target.beFireSkillData = fire
    controller.addBuffToRoleList([target], fire.burn, CERTAIN)
  }
}

function stealAnger(phase: SkillPhase, target: RoleInfo): void {
  const { user } = phase
  const now = phase.scene.battleTimeSec
  for (const { anger, pause } of carried(user, S.skill_effect_steal_enegy)) {
    // One pause covers all entries and targets: a theft with pause 5 at second 100 blocks the
    // entries after it, and further targets, until 105.
    if (user.stealAngerNextTime && now < user.stealAngerNextTime) continue
    // The pause starts even when the target turns out to have no anger to take.
    if (pause) user.stealAngerNextTime = now + pause
    // Limited to what the target has: an entry of 50 against 30 anger moves 30, so both sides
    // change by the same amount.
    const stolen = Math.min(anger, target.getAnger())
    if (stolen <= 0) continue
    doAngerAction(target, -stolen)
    doAngerAction(user, stolen)
  }
}

function afterCrit(phase: SkillPhase, target: RoleInfo): void {
  const { user, controller } = phase
  // Stays set for the targets after this one, so their rewards in rewardOwner count as following a
  // crit even if their own hits were not.
  phase.hasCrit = true
  controller.addBuffListToRoleList(carried(user, S.skill_effect_crit_buff_add), [target])
  for (const { skill } of carried(user, S.skill_effect_crit_reset_skill_cd)) user.skillInfo?.getSkill(skill)?.setLeftCD(0)
  for (const { buff } of carried(user, S.skill_effect_crit_add_self_property)) controller.addBuffToRoleList([user], buff, CERTAIN)
}

/** Runs once for a target in a use of a skill, however many phases hit it. */
function afterFirstHit({ user, controller }: SkillPhase, target: RoleInfo): void {
  const isFoe = target.isEnemy !== user.isEnemy
  if (isFoe) {
    for (const { buff, chance } of lasting(target, S.skill_effect_behit_add_attack_buff)) {
      controller.addBuffToRoleList([user], buff, chance, target)
    }
  }
  for (const { buff, chance } of lasting(target, S.skill_effect_behit_add_self_buff)) {
    controller.addBuffToRoleList([target], buff, chance, target)
  }
  for (const { burn, chance = 0, attackerBuff = 0 } of lasting(target, S.skill_effect_fire_effect)) {
    // The attacker gets this buff only while its final owner bears the burn that this very target
    // put on it.
    if (getFinalOwner(user).buffInfo.getBuffInfo(burn, target.objId))
      controller.addBuffToRoleList([user], attackerBuff, chance, target)
  }
  // Hits on the user's own side stop here; the target's self buffs above have still run for them.
  if (!isFoe) return
  controller.addBuffListToRoleList(carried(user, S.buff_effect_add_buff_by_first_attack), [target])
}

/** Life steal and the count of hits, misses included, for the user or the caller of an area object. */
function rewardOwner(phase: SkillPhase, target: RoleInfo, hpChange: number): void {
  const { user } = phase
  const owner = ownerOf(user)
  if (!owner) return
  // For an area object, the caller's drain is split between healing now and a store for later.
  if (owner !== user) {
    for (const { rate, rateNow } of carried(owner, S.skill_effect_hurt_recover_hp)) {
      const drained = exactShare(hpChange, rate)
      const now = rateNow ? shareOf(drained, rateNow) : 0
      if (now) owner.changeHp(Math.abs(now), user)
      // With drained at -100 and now at -30, the owner heals 30 at once and the store grows by 70.
      // Without rateNow the whole 100 is stored.
      user.endToAddHpByAoe -= drained - now
    }
  }
  // Goes up by one per struck target, whatever the phase's hitCount is.
  owner.critCumulativeTimes++
  if (phase.hasCrit) firePassives(owner, S.passive_active_by_crit_by_crit_times, target, spendHitCount)
  stealLife(hpChange, owner)
}

/**
 * The test itself spends the count when it passes. With hits 5, a count of 4 fails and is kept,
 * while 5 passes, drops to 0 and sets maskCritAttack, so a test straight after it starts from 0.
 */
const spendHitCount: TriggerTest<typeof S.passive_active_by_crit_by_crit_times> = ({ hits }, holder) => {
  if (holder.critCumulativeTimes < hits) return false
  holder.critCumulativeTimes = 0
  holder.maskCritAttack = true
  return true
}
