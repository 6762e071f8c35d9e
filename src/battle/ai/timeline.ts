import { giveBuff } from '../damage/entries'
import { changeHp } from '../damage/hpChange'
import { matesAndSummonsOf, matesOf } from '../field/sides'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'

/** Numbers in a group: time, own buff, team buff. */
const STAGNANT_STEP = 3
/** Numbers in a group: from, to, own buff, team buff, summon buff, summon role. */
const BACK_TIME_STEP = 6

/** Index of the first group whose buffs are still to be given. Both lists share one counter. */
const firstOpen = (fighter: RoleInfo, size: number) => Math.ceil((fighter.addBuffByTimeIndex - 1) / size) * size + 1

function giveStagnantBuffs(fighter: RoleInfo, list: EffectEntry, clock: number): void {
  fighter.extraTotalClockTime = clock
  for (let i = firstOpen(fighter, STAGNANT_STEP); i < list.length; i += STAGNANT_STEP) {
    if (clock < list[i]) continue
    fighter.addBuffByTimeIndex = i + STAGNANT_STEP
    giveBuff(fighter, fighter, list[i + 1])
    if (!(list[i + 2] > 0)) continue
    for (const mate of matesOf(fighter)) giveBuff(fighter, mate, list[i + 2])
  }
}

function giveBackTimeBuffs(fighter: RoleInfo, list: EffectEntry, clock: number): void {
  fighter.totalDisciplinaryTime = clock
  for (let i = firstOpen(fighter, BACK_TIME_STEP); i < list.length; i += BACK_TIME_STEP) {
    if (clock < list[i] || (list[i + 1] !== 0 && clock > list[i + 1])) continue
    fighter.addBuffByTimeIndex = i + BACK_TIME_STEP
    const [ownBuff, teamBuff, summonBuff, summonRole] = list.slice(i + 2)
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
  if (addBuffByStagnant) giveStagnantBuffs(fighter, addBuffByStagnant, liveTime + fighter.extraAcruedClockTime)
  if (addBuffByBackTime) giveBackTimeBuffs(fighter, addBuffByBackTime, liveTime + fighter.acruedDisciplinaryTime)
}

/** Applies the deferred parts of damage whose time has come. */
export function bleed(fighter: RoleInfo): void {
  const { delayActiveBloodList: parts, sceneInfo } = fighter
  if (!parts) return
  for (let i = parts.length - 1; i >= 0; i--) {
    if (sceneInfo.battleTimeSec < parts[i].showTime) continue
    const [{ blood, attackId }] = parts.splice(i, 1)
    changeHp(blood, fighter, sceneInfo.getAttackableInfo(attackId), { noRedirect: true })
  }
}
