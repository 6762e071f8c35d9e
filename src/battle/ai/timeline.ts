import { valuesOf } from '#config/battle/effectValues'
import type { SceneConst as S } from '#config/battle/sceneConst.table'
import { giveBuff } from '../buff/fighterBuffs'
import { matesAndSummonsOf, matesOf } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'

/** Numbers in a step of each list. */
const STAGNANT_SIZE = 3
const BACK_TIME_SIZE = 6

/**
 * Returns the index of the first step whose buffs the fighter has not got yet. Both lists share one counter, which also counts
 * the code in front of an entry's values.
 */
const firstOpen = (fighter: RoleInfo, size: number) => Math.ceil((fighter.addBuffByTimeIndex - 1) / size) * size

function giveStagnantBuffs(fighter: RoleInfo, steps: readonly number[], clock: number): void {
  fighter.extraTotalClockTime = clock
  for (let i = firstOpen(fighter, STAGNANT_SIZE); i < steps.length; i += STAGNANT_SIZE) {
    if (clock < steps[i]) continue
    fighter.addBuffByTimeIndex = i + STAGNANT_SIZE + 1
    const [, ownBuff, teamBuff] = steps.slice(i)
    giveBuff(fighter, fighter, ownBuff)
    if (!(teamBuff > 0)) continue
    for (const mate of matesOf(fighter)) giveBuff(fighter, mate, teamBuff)
  }
}

function giveBackTimeBuffs(fighter: RoleInfo, steps: readonly number[], clock: number): void {
  fighter.totalDisciplinaryTime = clock
  for (let i = firstOpen(fighter, BACK_TIME_SIZE); i < steps.length; i += BACK_TIME_SIZE) {
    if (clock < steps[i] || (steps[i + 1] !== 0 && clock > steps[i + 1])) continue
    fighter.addBuffByTimeIndex = i + BACK_TIME_SIZE + 1
    const [, , ownBuff, teamBuff, summonBuff, summonRole] = steps.slice(i)
    giveBuff(fighter, fighter, ownBuff)
    for (const mate of matesAndSummonsOf(fighter)) {
      if (!mate.isCallMonster) giveBuff(fighter, mate, teamBuff)
      else if (mate.callerId === fighter.objId && (!summonRole || mate.isSelfTemp(summonRole)))
        giveBuff(fighter, mate, summonBuff)
    }
  }
}

/** Gives the buffs that depend on how long the fighter has fought. Skills can put both clocks forward. */
export function giveFightTimeBuffs(fighter: RoleInfo, liveTime: number): void {
  const { addBuffByStagnant, addBuffByBackTime } = fighter.getPropertys()
  if (addBuffByStagnant) {
    const { steps } = valuesOf<typeof S.skill_effect_add_buff_by_stagnant>(addBuffByStagnant)
    giveStagnantBuffs(fighter, steps, liveTime + fighter.extraAcruedClockTime)
  }
  if (addBuffByBackTime) {
    const { steps } = valuesOf<typeof S.skill_effect_add_buff_by_backtime>(addBuffByBackTime)
    giveBackTimeBuffs(fighter, steps, liveTime + fighter.acruedDisciplinaryTime)
  }
}

/** Applies the deferred parts of damage whose time has come. */
export function bleed(fighter: RoleInfo): void {
  const { delayActiveBloodList: parts, sceneInfo } = fighter
  if (!parts) return
  for (let i = parts.length - 1; i >= 0; i--) {
    if (sceneInfo.battleTimeSec < parts[i].showTime) continue
    const [{ blood, attackId }] = parts.splice(i, 1)
    fighter.changeHp(blood, sceneInfo.getAttackableInfo(attackId), { noRedirect: true })
  }
}
