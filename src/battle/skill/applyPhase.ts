import { EFFECT_NAMES } from '#config/battle/effectValues'
import { ruleRunner } from '#config/battle/namedValues'
import { isLeader } from '../fighter/kinds'
import { BUFF_EFFECTS } from './effects/buffEffects'
import { CHAIN_EFFECTS } from './effects/chainEffects'
import { DAMAGE_EFFECTS } from './effects/damageEffects'
import { changeFear, FEAR_EFFECTS } from './effects/fearEffects'
import { FIELD_EFFECTS } from './effects/fieldEffects'
import { RECOVERY_EFFECTS } from './effects/recoveryEffects'
import { strikeTargets, touchTargets } from './hits'
import { SkillType } from './skillItem'
import type { SkillPhase } from './skillPhase'

/** The codes that act at once. An entry of any other is put on the user for the length of the phase: see `EFFECT_VALUES`. */
export const SKILL_EFFECTS = {
  ...DAMAGE_EFFECTS,
  ...RECOVERY_EFFECTS,
  ...BUFF_EFFECTS,
  ...CHAIN_EFFECTS,
  ...FEAR_EFFECTS,
  ...FIELD_EFFECTS,
}

const runEffect = ruleRunner(EFFECT_NAMES, SKILL_EFFECTS)

/** The entries in their order, then the hits, the deferred buffs and the change of fear. */
export function applyPhase(phase: SkillPhase, phaseCount: number): void {
  const { user, controller } = phase
  // An area object borrows these from its caller, who keeps them when the object ends in the middle of the phase.
  const propertys = user.getPropertys()

  for (const entry of phase.skill.getSkillEffectList(phase.index)) {
    if (entry[0] in SKILL_EFFECTS) runEffect(entry, phase)
    else if (entry.length > 0) propertys.setRealTimeProperty(entry)
    if (phase.skipsRest || phase.isUserGone()) break
  }

  if (phase.targets.length > 0 && !phase.isUserGone()) {
    if (phase.hitCount > 0) strikeTargets(phase)
    else touchTargets(phase)
  }
  if (phase.deferredBuffs) {
    for (const { roles, buffId, chance } of phase.deferredBuffs) {
      if (!phase.isUserGone()) controller.addBuffToRoleList(roles, buffId, chance)
    }
  }
  if (phase.fearChange) changeFear(phase.fearChange, phase)

  if (!isLeader(user)) propertys.clearRealTimeProperty()
  if (phase.isUserGone()) return
  if (phase.hitCount > 0) user.nextAttackAddProp = null
  if (phase.nextAttack) user.nextAttackAddProp = phase.nextAttack
  // Phases count from 0, so only an instant use gets here.
  if (phase.index >= phaseCount) repeatNormalAttack(phase)
  if (phase.userLeaves) phase.scene.sceneObjList.removeObj(user.objId)
}

function repeatNormalAttack({ user, skill }: SkillPhase): void {
  if (!user.needClearNormalAttackCd || skill.skillType !== SkillType.normal) return
  user.stateController.lastUseSkill = skill
  user.skillInfo?.clearNormalAttackCd()
  user.hardStraightTime = 0
  user.needClearNormalAttackCd = false
}
