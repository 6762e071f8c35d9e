import { SceneConst as S } from '#config/battle/sceneConst.table'
import { foesAndSummonsOf, othersAndSummonsOf } from '../field/sides'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import { dropBuff, EVEN_IF_UNUSABLE, firePassives, giveBuff, hasBuff, isBoss, lasting } from './entries'

/** First argument of the enemy-death trigger; with any other value every death counts. */
const NO_SUMMONS = 0
const NO_SUMMONS_NOR_GATE = 2

interface DeathTrigger {
  readonly code: number
  /** The skill is used against its owner instead of the victim. */
  readonly isOnSelf?: boolean
  readonly test: (args: EffectEntry, witness: RoleInfo, victim: RoleInfo) => boolean
}

/** In the order in which each living fighter tries them. */
const DEATH_TRIGGERS: readonly DeathTrigger[] = [
  {
    code: S.passive_active_by_selfteam_monst_disappear,
    isOnSelf: true,
    test: ([, role, otherRole, count], witness, victim) => {
      if (victim.callerId !== witness.objId || !(victim.isSelfTemp(role) || victim.isSelfTemp(otherRole))) return false
      if (++witness.selfCalledMonsterAmount < count) return false
      witness.selfCalledMonsterAmount = 0
      return true
    },
  },
  { code: S.passive_active_by_hero_die, test: (_args, _witness, victim) => !victim.isCallMonster },
  {
    code: S.passive_active_by_team_die_two,
    isOnSelf: true,
    test: (_, witness, victim) => !victim.isCallMonster && witness.isEnemy === victim.isEnemy,
  },
  {
    code: S.passive_active_by_enemy_die,
    test: ([, scope], witness, victim) => {
      if (witness.isEnemy === victim.isEnemy) return false
      if (scope === NO_SUMMONS_NOR_GATE) return !victim.isCallMonster && victim.sceneInfo.settings.firesDuelPassives
      return scope !== NO_SUMMONS || !victim.isCallMonster
    },
  },
  {
    code: S.passive_active_by_die_with_buff,
    test: ([, group], witness, victim) => !!victim.buffInfo.getBuffByGroupId(group, witness.objId),
  },
]

/** The victim gives a buff to all who hold a buff of `group`. That is the whole effect: the passive skill is never used. */
function bequeath([, group, buffId, bossBuffId]: EffectEntry, victim: RoleInfo): boolean {
  for (const heir of othersAndSummonsOf(victim))
    if (hasBuff(heir, group)) giveBuff(victim, heir, isBoss(heir) ? bossBuffId : buffId)
  return false
}

/** The passive skills that a death sets off. */
export function checkDieTriggerSkill(victim: RoleInfo): void {
  for (const witness of othersAndSummonsOf(victim)) {
    for (const { code, isOnSelf, test } of DEATH_TRIGGERS) {
      if (!witness.getIsDead()) firePassives(witness, code, isOnSelf ? witness : victim, args => test(args, witness, victim))
    }
  }
  firePassives(victim, S.passive_active_by_dead_to_add_target_buff, null, bequeath, EVEN_IF_UNUSABLE)
}

function unlink(twin: RoleInfo, group: number | undefined): void {
  if (group !== undefined) dropBuff(twin, group)
  twin.szLinkNextInfo = null
}

/** Ends what was bound to the victim: summons, buffs on its releaser, twin links and the fear that it spread. */
export function checkDieSpecialData(victim: RoleInfo): void {
  const scene = victim.sceneInfo
  for (const id of victim.dieToClearOjbList ?? []) scene.sceneObjList.removeObj(id)

  if (victim.dieToCallReleaserArr) {
    const [releaserId, group] = victim.dieToCallReleaserArr
    const releaser = scene.getAttackableInfo(releaserId)
    if (releaser) dropBuff(releaser, group, victim.objId)
  }

  if (victim.shuangziLinkInfos) for (const twin of victim.shuangziLinkInfos) unlink(twin, twin.szLinkNextInfo?.[1])
  else if (victim.szLinkNextInfo) unlink(...victim.szLinkNextInfo)

  if (lasting(victim, S.skill_effect_clear_enemy_fear_by_dead).length === 0) return
  for (const enemy of foesAndSummonsOf(victim)) {
    enemy.currentFearData = null
    enemy.setFear(0, 0)
  }
}
