import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { BloodValue } from '../bloodValue'
import { giveBuff, hasBuff } from '../buff/fighterBuffs'
import { foesAndSummonsOf, matesAndSummonsOf } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'
import { WHOLE } from '../shares'
import { firePassives, type TriggerTest } from '../skill/passives'
import { doAngerAction } from './anger'
import { carried, lasting } from './entries'
import { changesHp, IMMUNE } from './records'

/** What happens to a fighter whose HP a change would bring to 0. */
export const Fate = {
  dies: -1,
  /** The fighter stays alive with 1 HP. */
  survives: 0,
  /** The whole change is dropped. */
  cancelled: 1,
} as const
export type Fate = (typeof Fate)[keyof typeof Fate]

/** Saves the target if it can, and answers whether it did. `mates` are its living team mates, summons included. */
type Save = (target: RoleInfo, mates: readonly RoleInfo[]) => boolean

const cannotDie: Save = target => lasting(target, S.buff_effect_donot_to_die).length > 0

const livesWithTeam: Save = target => {
  const entry = lasting(target, S.skill_effect_nodie_by_team_count)[0]
  if (!entry) return false
  return target.sceneInfo.sceneObjList.getTeamALiveCount(target, { fallen: true, exceptRole: entry.exceptRole }) >= entry.mates
}

const tryLuck: Save = target =>
  firePassives(target, S.passive_active_by_nodie_by_random, target, ({ chance, drop }) => {
    target.activeAntiDieRandom ??= chance
    if (!target.sceneInfo.succeeds(target.activeAntiDieRandom)) return false
    target.activeAntiDieRandom -= drop
    return true
  })

/** Only records the rescue: the heal and the passive skill follow once the target's HP is set. */
const callRescuer: Save = (target, mates) => {
  const rescuer = mates.find(mate => mate.getHasPassive(S.passive_active_by_dead_hurt))
  if (!rescuer) return false
  let isNoted = false
  firePassives(
    rescuer,
    S.passive_active_by_dead_hurt,
    target,
    ({ summonerRate, savesAll, mateRate = 0, times = 0 }, _, skill) => {
      let rate = 0
      if (rescuer.callerId === target.objId) rate = summonerRate
      else if (savesAll === 1 && target.beCureTimes < times) {
        rate = mateRate
        target.beCureTimes++
      }
      if (rate > 0) {
        target.beCureDelayUsePassive = [rate / WHOLE, rescuer, skill]
        isNoted = true
      }
      return false
    },
  )
  return isNoted
}

const callGuardian: Save = (target, mates) => {
  const code = S.passive_active_by_dying_team_noself
  const guardian = mates.find(mate => !mate.isCallMonster && mate.getHasPassive(code))
  const mayGuard: TriggerTest<typeof code> = ({ exceptRole, pause }) => {
    const last = target.passiveActiveBySelfTime
    const isDue = last === 0 || (pause !== undefined && last + pause <= target.sceneInfo.battleTimeSec)
    return isDue && !(exceptRole && target.isSelfTemp(exceptRole))
  }
  return !!guardian && firePassives(guardian, code, target, mayGuard, { evenIfUnusable: true })
}

const sacrificeAnger: Save = target =>
  firePassives(target, S.passive_active_by_dieHurt_cost_anger, null, ({ anger }) => {
    if (target.getAnger() < anger) return false
    if (anger !== 0) doAngerAction(target, -target.getAnger())
    return true
  })

function getMostMarkedEnemy(target: RoleInfo, specialState: number): RoleInfo | null {
  let best: RoleInfo | null = null
  let bestLevel = 0
  for (const enemy of foesAndSummonsOf(target)) {
    const level = enemy.buffInfo.getTotalStateLv(specialState)
    if (level <= bestLevel) continue
    best = enemy
    bestLevel = level
  }
  return best
}

const strikeBack: Save = target => {
  let hasStruck = false
  firePassives(target, S.passive_active_by_max_buff_state_enemy, null, ({ state }, _, skill) => {
    const enemy = getMostMarkedEnemy(target, state)
    if (enemy) {
      hasStruck = true
      target.stateController.useSkillByPassive(skill, enemy)
    }
    return false
  })
  return hasStruck
}

const leanOnTeamBuff: Save = (target, mates) =>
  firePassives(target, S.passive_active_by_dying_self_by_team_buff, target, ({ group, buff }) => {
    if (!mates.some(mate => hasBuff(mate, group))) return false
    giveBuff(target, target, buff)
    return true
  })

const holdHpWindow: Save = target => {
  if (target.getPropertys().isPhoenixRelive) return false
  const rate = target.getHpRate()
  const windows = carried(target, S.skill_effect_no_dead_by_hp_rect).filter(({ fromHp, toHp }) => rate >= fromHp && rate <= toHp)
  for (const { buff } of windows) giveBuff(target, target, buff)
  return windows.length > 0
}

/** The first rule that saves the target decides its fate. */
const SAVES: readonly (readonly [Save, Fate])[] = [
  [cannotDie, Fate.survives],
  [livesWithTeam, Fate.survives],
  [tryLuck, Fate.survives],
  [callRescuer, Fate.survives],
  [callGuardian, Fate.survives],
  [sacrificeAnger, Fate.cancelled],
  [strikeBack, Fate.cancelled],
  [leanOnTeamBuff, Fate.survives],
  [holdHpWindow, Fate.survives],
]

/** Decides a lethal change. When it is cancelled, an immune record takes the place of the HP changes in `records`. */
export function doCheckImmunityDie(source: RoleInfo | null, target: RoleInfo, records: BloodValue[], isSelfKill = false): Fate {
  if (source === target && !isSelfKill) return Fate.survives
  const mates = matesAndSummonsOf(target)
  const fate = SAVES.find(([saves]) => saves(target, mates))?.[1] ?? Fate.dies
  if (fate === Fate.cancelled) records.splice(0, records.length, ...records.filter(record => !changesHp(record)), IMMUNE)
  return fate
}
