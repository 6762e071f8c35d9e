import { SceneConst as S } from '#config/battle/sceneConst.table'
import { hasBuff } from '../buff/fighterBuffs'
import { matesOf } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'
import { shareOf, truncate, WHOLE } from '../shares'
import { firePassives, type TriggerTest } from '../skill/passives'
import { doAngerAction } from './anger'
import { carried } from './entries'

/** A team mate heals itself by a share of the target's loss, and gains anger for that heal. */
const feedsOnLoss =
  (loss: number): TriggerTest<typeof S.passive_active_by_hp_transfer_meimo> =>
  ({ rate, step, anger }, mate) => {
    const heal = mate.changeHp(shareOf(loss, rate), mate)
    if (heal > 0 && step > 0) doAngerAction(mate, Math.floor(Math.floor((heal * WHOLE) / (mate.getTotalHp() * step)) * anger))
    return true
  }

const needsHelp =
  (target: RoleInfo): TriggerTest<typeof S.passive_active_by_team_hp> =>
  ({ hp, group }) =>
    target.getHpRate() <= hp && !(group && hasBuff(target, group))

/** Adds up the lost HP. The sum is kept while the skill cools down, so that the next loss after that fires it. */
const hasLostEnough =
  (loss: number): TriggerTest<typeof S.passive_active_by_lose_hp_to_clear> =>
  ({ hp }, target, skill) => {
    skill.loseHpClearByUse += loss
    if (skill.loseHpClearByUse * WHOLE < hp * target.getTotalHp()) return false
    if (skill.getCanUse()) skill.loseHpClearByUse = 0
    return true
  }

/** Uses the skill itself, once for every step of HP lost. */
const useForEveryStep =
  (loss: number): TriggerTest<typeof S.passive_active_by_multi_recover_hp> =>
  ({ hp }, target, skill) => {
    if (hp <= 0) return false
    const step = hp / WHOLE
    skill.addHurtPercent += loss / target.getTotalHp()
    const steps = truncate(skill.addHurtPercent / step)
    skill.addHurtPercent = Math.max(0, skill.addHurtPercent - steps * step)
    for (let use = 0; use < steps; use++) target.stateController.useSkillByPassive(skill)
    return false
  }

/** The passive skills of the target and its team mates that react to its HP falling by `change` (below 0). */
export function checkLoseHpUseSkill(source: RoleInfo | null, target: RoleInfo, change: number): void {
  if (target.isCallMonster) return
  const loss = -change
  for (const mate of matesOf(target)) {
    firePassives(mate, S.passive_active_by_hp_transfer_meimo, target, feedsOnLoss(loss))
    firePassives(mate, S.passive_active_by_team_hp, target, needsHelp(target))
  }
  firePassives(target, S.passive_active_by_lose_hp_to_clear, source, hasLostEnough(loss), { evenIfUnusable: true })
  firePassives(target, S.passive_active_by_multi_recover_hp, null, useForEveryStep(loss), { evenIfUnusable: true })
}

/** Gives the fighter the properties of every HP threshold that it has fallen to, and takes back all others. */
export function checkHpChangeHandler(fighter: RoleInfo): void {
  const properties = fighter.getPropertys()
  properties.takeBackEntries(fighter.addPropertysWithHpUpdate)
  fighter.addPropertysWithHpUpdate = null
  const thresholds = carried(fighter, S.skill_effect_add_attack_by_current_hp)
  if (thresholds.length === 0) return
  const rate = fighter.getHpRate()
  fighter.addPropertysWithHpUpdate = thresholds.filter(({ hp }) => hp >= rate).map(({ property, value }) => [property, value])
  properties.processBuffOrSkillData(fighter.addPropertysWithHpUpdate)
}

/** The attacker's passive skills that wait for a target's fear to reach a count. Each has a separate pause for every target. */
export function doCheckUseSkillByFearValue(attacker: RoleInfo, target: RoleInfo): void {
  const now = target.sceneInfo.battleTimeSec
  firePassives(attacker, S.passive_active_by_target_fear_at_count, target, ({ fear, pause }, _, skill) => {
    const lastUse = skill.useTimeWithTarget.get(target.objId)
    if (target.getFear() < fear || (lastUse !== undefined && now - lastUse < pause)) return false
    skill.useTimeWithTarget.set(target.objId, now)
    return true
  })
}
