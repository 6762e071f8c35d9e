import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { TriggerCode } from '#config/battle/triggerValues'
import { hasBuff } from '../buff/fighterBuffs'
import { matesOf, sideOf } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'
import { WHOLE } from '../shares'
import { firePassives, type TriggerTest } from '../skill/passives'
import type { SkillItem } from '../skill/skillItem'

const isFreeOf = (fighter: RoleInfo, states: readonly number[]) => states.every(state => !fighter.buffInfo.checkHasState(state))

/** The two sums of HP changes that every fighter keeps, each with the time at which it last fired a passive. */
const HP_SUMS = [
  ['loseHpByPassive', 'loseHpByPassiveTime'],
  ['addHpByPassive', 'addHpByPassiveTime'],
] as const

/** Uses the skill itself, on every team mate whose HP has moved enough, without cool-down or use count. */
const reactToTeamHp: TriggerTest<typeof S.passive_active_by_hp_update> = ({ hp, withSelf, pause }, fighter, skill) => {
  const { battleTimeSec: now } = fighter.sceneInfo
  for (const mate of (withSelf ? sideOf : matesOf)(fighter)) {
    for (const [sum, time] of HP_SUMS) {
      const last = mate[time]
      if (mate[sum] < hp / WHOLE || (last !== null && now - last < pause)) continue
      fighter.stateController._passiveSkillController.useSkill(mate.objId, skill)
      mate[sum] -= hp / WHOLE
      mate[time] = now
    }
  }
  return false
}

const hasBuffOrTeam: TriggerTest<typeof S.passive_active_by_hasbuff_or_teamcount> = (values, fighter) => {
  const { group, mostLeft, exceptRole, standingOnly, mateRole } = values
  const field = fighter.sceneInfo.sceneObjList
  const hasFewLeft = () => field.getTeamALiveCount(fighter, { self: true, fallen: !standingOnly, exceptRole }) <= mostLeft
  if (hasBuff(fighter, group) || hasFewLeft()) return true
  return !!mateRole && field.getTeamList(fighter, { self: true, summons: true }).some(mate => mate.templateId === mateRole)
}

const onSelf =
  <Code extends TriggerCode>(code: Code, test?: TriggerTest<Code>) =>
  (fighter: RoleInfo) =>
    firePassives(fighter, code, fighter, test)

/** The triggers, in the order in which they are tried. */
const TIMED_TRIGGERS = [
  onSelf(S.passive_active_by_second, (_, fighter) => !fighter.buffInfo.getCannotUsePavFive()),
  onSelf(S.passive_active_by_second_with_buff, ({ group }, fighter) => hasBuff(fighter, group)),
  onSelf(S.passive_active_by_second_nobuff),
  onSelf(S.passive_active_by_hp_update, reactToTeamHp),
  // The code of the trigger is checked as a state too.
  onSelf(S.passive_active_by_no_buff_state, ({ states }, fighter) =>
    isFreeOf(fighter, [S.passive_active_by_no_buff_state, ...states]),
  ),
  onSelf(
    S.passive_active_by_more_condition_second,
    ({ group, states }, fighter, skill) =>
      skill.getPassSpecialState(fighter.specailStateList) && hasBuff(fighter, group) && isFreeOf(fighter, states),
  ),
  onSelf(S.passive_active_by_hasbuff_or_teamcount, hasBuffOrTeam),
]

/** The passive skills that are tried once a second. */
export function useTimedPassives(fighter: RoleInfo): void {
  for (const fire of TIMED_TRIGGERS) fire(fighter)
}

/** The passive skills that fire at every n-th use of one skill. */
export function doCheckSkillUseActiveEffect(fighter: RoleInfo, used: SkillItem): void {
  firePassives(
    fighter,
    S.passive_active_by_single_skill_use,
    null,
    ({ skill, uses }) => skill === used.id && used.useTimes % uses === 0,
  )
}
