import { SceneConst as S } from '#config/battle/sceneConst.table'
import { firePassives, hasBuff, type TriggerTest } from '../damage/entries'
import { matesOf, sideOf } from '../field/sides'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import { WHOLE } from '../shares'
import type { SkillItem } from '../skill/skillItem'

const isFreeOfStates = (fighter: RoleInfo, args: EffectEntry, from: number) =>
  args.every((state, index) => index < from || !fighter.buffInfo.checkHasState(state))

/** The two sums of HP changes that every fighter keeps, each with the time at which it last fired a passive. */
const HP_SUMS = [
  ['loseHpByPassive', 'loseHpByPassiveTime'],
  ['addHpByPassive', 'addHpByPassiveTime'],
] as const

/** Uses the skill itself, on every team mate whose HP has moved enough, without cool-down or use count. */
const reactToTeamHp: TriggerTest = ([, rate, includesSelf, pause], fighter, skill) => {
  const { battleTimeSec: now } = fighter.sceneInfo
  for (const mate of (includesSelf ? sideOf : matesOf)(fighter)) {
    for (const [sum, time] of HP_SUMS) {
      const last = mate[time]
      if (mate[sum] < rate / WHOLE || (last !== null && now - last < pause)) continue
      fighter.stateController._passiveSkillController.useSkill(mate.objId, skill)
      mate[sum] -= rate / WHOLE
      mate[time] = now
    }
  }
  return false
}

const hasBuffOrTeam: TriggerTest = ([, group, mostMates, exceptRole, standingOnly, mateRole], fighter) => {
  const field = fighter.sceneInfo.sceneObjList
  const hasFewLeft = () => field.getTeamALiveCount(fighter, { self: true, fallen: !standingOnly, exceptRole }) <= mostMates
  if (hasBuff(fighter, group) || hasFewLeft()) return true
  return !!mateRole && field.getTeamList(fighter, { self: true, summons: true }).some(mate => mate.templateId === mateRole)
}

/** In the order in which they are tried. */
const TIMED_TRIGGERS: readonly { readonly code: number; readonly test: TriggerTest }[] = [
  { code: S.passive_active_by_second, test: (_, fighter) => !fighter.buffInfo.getCannotUsePavFive() },
  { code: S.passive_active_by_second_with_buff, test: (args, fighter) => hasBuff(fighter, args[1]) },
  { code: S.passive_active_by_second_nobuff, test: () => true },
  { code: S.passive_active_by_hp_update, test: reactToTeamHp },
  // `args[0]`, the trigger code, is checked as a state too.
  { code: S.passive_active_by_no_buff_state, test: (args, fighter) => isFreeOfStates(fighter, args, 0) },
  {
    code: S.passive_active_by_more_condition_second,
    test: (args, fighter, skill) =>
      skill.getPassSpecialState(fighter.specailStateList) && hasBuff(fighter, args[1]) && isFreeOfStates(fighter, args, 2),
  },
  { code: S.passive_active_by_hasbuff_or_teamcount, test: hasBuffOrTeam },
]

/** The passive skills that are tried once a second. */
export function useTimedPassives(fighter: RoleInfo): void {
  for (const { code, test } of TIMED_TRIGGERS) firePassives(fighter, code, fighter, test)
}

/** The passive skills that fire at every n-th use of one skill. */
export function doCheckSkillUseActiveEffect(fighter: RoleInfo, used: SkillItem): void {
  firePassives(
    fighter,
    S.passive_active_by_single_skill_use,
    null,
    ([, id, uses]) => id === used.id && used.useTimes % uses === 0,
  )
}
