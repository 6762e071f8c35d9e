import { NumType } from '#config/battle/numType'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { BloodValue } from '../bloodValue'
import { giveBuff } from '../buff/fighterBuffs'
import type { RoleInfo } from '../fighter/roleInfo'
import { truncate } from '../shares'
import { collect, doAddAngerByLoseHp } from './anger'
import { checkReliveLogic, die } from './death'
import { doCheckImmunityDie, Fate } from './deathCheck'
import { lasting } from './entries'
import { checkHpChangeHandler, checkLoseHpUseSkill } from './hpLoss'
import { addBloodList, recordFightData } from './records'

function onHpGained(source: RoleInfo | null, target: RoleInfo, gain: number, overheal: number): void {
  collect(target.addHpReleaserByBuff, gain, target.sceneInfo.battleTimeSec)
  checkReliveLogic(target)
  const entry = source && overheal > 0 ? lasting(source, S.skill_effect_over_recover_add_buff)[0] : null
  if (source && entry) giveBuff(source, target, entry.buff, { overflow: overheal })
}

function completeRescue(target: RoleInfo): void {
  if (!target.beCureDelayUsePassive) return
  const [share, rescuer, skill] = target.beCureDelayUsePassive
  target.beCureDelayUsePassive = null
  target.changeHp(truncate(target.getTotalHp() * share), rescuer)
  rescuer.stateController.useSkillByPassive(skill, target)
}

/** The HP that a change leaves, after the death check when it is lethal; null when nothing is to change. */
function decideHp(source: RoleInfo | null, target: RoleInfo, records: BloodValue[], isSelfKill: boolean): number | null {
  const change = addBloodList(records)
  if (change === 0 || target.getIsDead()) return null
  const hp = target.getCurrentHp() + change
  if (hp > 0) return hp
  const fate = doCheckImmunityDie(source, target, records, isSelfKill)
  // The passive skills of the check can themselves end in the target's death.
  if (fate === Fate.cancelled || target.getIsDead()) return null
  return fate === Fate.survives ? 1 : 0
}

/**
 * Changes the target's HP by the records and runs all that follows. The observer is told in between, so that it hears of a blow
 * before the death, heals and counter-blows that this sets off.
 */
function updateTargetHp(
  source: RoleInfo | null,
  target: RoleInfo,
  records: BloodValue[],
  isShown: boolean,
  isSelfKill: boolean,
): void {
  const { objId } = target
  const old = target.getCurrentHp()
  const hp = decideHp(source, target, records, isSelfKill)
  const before = target.getCurrentHp()
  if (hp !== null) target.setCurHp(hp)
  if (!target.isBlank) target.sceneInfo.observer.bloodAction(target, records, source, target.getCurrentHp() - before, isShown)
  if (hp === null) return

  const share = (hp - old) / target.getTotalHp()
  if (share > 0) target.addHpByPassive += share
  else target.loseHpByPassive -= share
  if (old > 0 && hp === 0) die(target, source)
  else checkHpChangeHandler(target)
  if (target.objId !== objId) return

  const actual = target.getCurrentHp() - old
  if (actual > 0) onHpGained(source, target, actual, hp - target.getTotalHp())
  else if (actual < 0) {
    checkLoseHpUseSkill(source, target, actual)
    doAddAngerByLoseHp(target, actual)
  }
  completeRescue(target)
}

/** Applies records where the rules run, shows them and keeps the fight records. A cancelled blow is taken out of `records`. */
export function doBloodAction(
  target: RoleInfo,
  records: BloodValue[],
  source: RoleInfo | null,
  isShown = true,
  isSelfKill = false,
): void {
  const { settings, observer } = target.sceneInfo
  if (settings.runsRules) updateTargetHp(source, target, records, isShown, isSelfKill)
  else observer.bloodAction(target, records, source, 0, isShown)
  recordFightData(source, target, records)
}

/** Shows shield points that the target gains. */
export function doShieldAction(target: RoleInfo, amount: number): void {
  if (!target.getIsLowCombat()) target.sceneInfo.observer.bloodAction(target, [new BloodValue(NumType.shield, amount)], null, 0)
}
