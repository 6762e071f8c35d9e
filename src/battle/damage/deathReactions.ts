import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { TriggerCode, TriggerValues } from '#config/battle/triggerValues'
import { dropBuff, giveBuff, hasBuff } from '../buff/fighterBuffs'
import { foesAndSummonsOf, othersAndSummonsOf } from '../field/sides'
import { isBoss } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { firePassives, type TriggerTest } from '../skill/passives'
import { lasting } from './entries'

/** Scopes of the enemy-death trigger; with any other every death counts. */
const NO_SUMMONS = 0
const NO_SUMMONS_NOR_GATE = 2

type DeathTest<Code extends TriggerCode> = (values: TriggerValues<Code>, witness: RoleInfo, victim: RoleInfo) => boolean

const onVictim =
  <Code extends TriggerCode>(code: Code, test: DeathTest<Code>) =>
  (witness: RoleInfo, victim: RoleInfo) =>
    firePassives(witness, code, victim, values => test(values, witness, victim))

/** A trigger whose skill is used on its owner, not on the victim. */
const onSelf =
  <Code extends TriggerCode>(code: Code, test: DeathTest<Code>) =>
  (witness: RoleInfo, victim: RoleInfo) =>
    firePassives(witness, code, witness, values => test(values, witness, victim))

/** In the order in which each living fighter tries them. */
const DEATH_TRIGGERS = [
  onSelf(S.passive_active_by_selfteam_monst_disappear, ({ role, otherRole, deaths }, witness, victim) => {
    if (victim.callerId !== witness.objId || !(victim.isSelfTemp(role) || victim.isSelfTemp(otherRole))) return false
    if (++witness.selfCalledMonsterAmount < deaths) return false
    witness.selfCalledMonsterAmount = 0
    return true
  }),
  onVictim(S.passive_active_by_hero_die, (_values, _witness, victim) => !victim.isCallMonster),
  onSelf(S.passive_active_by_team_die_two, (_, witness, victim) => !victim.isCallMonster && witness.isEnemy === victim.isEnemy),
  onVictim(S.passive_active_by_enemy_die, ({ scope }, witness, victim) => {
    if (witness.isEnemy === victim.isEnemy) return false
    if (scope === NO_SUMMONS_NOR_GATE) return !victim.isCallMonster && victim.sceneInfo.settings.firesDuelPassives
    return scope !== NO_SUMMONS || !victim.isCallMonster
  }),
  onVictim(S.passive_active_by_die_with_buff, ({ group }, witness, victim) => {
    return !!victim.buffInfo.getBuffByGroupId(group, witness.objId)
  }),
]

/** The victim gives a buff to all who hold a buff of `group`. That is the whole effect: the passive skill is never used. */
const bequeath: TriggerTest<typeof S.passive_active_by_dead_to_add_target_buff> = ({ group, buff, bossBuff }, victim) => {
  for (const heir of othersAndSummonsOf(victim)) if (hasBuff(heir, group)) giveBuff(victim, heir, isBoss(heir) ? bossBuff : buff)
  return false
}

/** The passive skills that a death sets off. */
export function checkDieTriggerSkill(victim: RoleInfo): void {
  for (const witness of othersAndSummonsOf(victim)) {
    for (const fire of DEATH_TRIGGERS) if (!witness.getIsDead()) fire(witness, victim)
  }
  firePassives(victim, S.passive_active_by_dead_to_add_target_buff, null, bequeath, { evenIfUnusable: true })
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
