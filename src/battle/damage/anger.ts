import { SceneConst as S } from '#config/battle/sceneConst.table'
import type { RoleInfo } from '../fighter/roleInfo'
import { exactShare, shareOf } from '../shares'
import { firePassives } from '../skill/passives'
import { lasting } from './entries'

const PERCENT = 100

/** Adds a gain to the sum that a buff collects for its releaser, [sum, start time, window, share], while its window is open. */
export function collect(collection: number[] | null, gain: number, now: number): void {
  if (collection && now - collection[1] <= collection[2]) collection[0] += gain
}

/** The one way in which the rules change a fighter's anger. Summons have none. */
export function doAngerAction(fighter: RoleInfo | null, amount: number): void {
  if (!fighter || amount === 0 || fighter.getIsLowCombat() || fighter.callerId) return
  let change = amount
  if (change > 0) {
    if (fighter.buffInfo.getCannotAddAnger()) return
    for (const { rate } of lasting(fighter, S.skill_effect_add_enegy_pecent)) change += exactShare(change, rate)
  }
  const old = fighter.getAnger()
  for (const { most } of lasting(fighter, S.buff_effect_check_anger_by_target)) {
    if (old + change <= most) continue
    change = most - old
    if (change <= 0) return
  }
  fighter.setAngerUpdate(change)
  const gain = fighter.getAnger() - old
  if (gain <= 0) return

  const scene = fighter.sceneInfo
  if (fighter.getAnger() >= S.ANGER_LIMIT) firePassives(fighter, S.passive_active_by_full_anger, fighter)
  collect(fighter.addAngerReleaserByBuff, gain, scene.battleTimeSec)
  for (const [releaserId, rate] of fighter.angerRecoverRate)
    doAngerAction(scene.getAttackableInfo(releaserId), shareOf(change, rate))
}

/** Anger for every started percent of total HP that the fighter lost. */
export function doAddAngerByLoseHp(fighter: RoleInfo, change: number): void {
  const { addAngerByHp } = fighter.getPropertys()
  if (addAngerByHp <= 0) return
  doAngerAction(fighter, Math.ceil(Math.ceil((-change * PERCENT) / fighter.getTotalHp()) * addAngerByHp))
}
