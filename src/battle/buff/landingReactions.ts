import type { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import { valuesOf } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { foesOf, matesOf, sideOf } from '../field/sides'
import type { RoleInfo } from '../fighter/roleInfo'
import { BehitSpecial } from '../movement/moveRules'
import { firePassives, type TriggerTest } from '../skill/passives'
import type { BuffItemInfo } from './buffItemInfo'
import { hasBuff } from './fighterBuffs'

/** Uses every ready passive skill of the target that wards off a control buff. True when there was one. */
export function checkNoAddByPassiveSkill(target: RoleInfo, row: BuffTemplateInfo): boolean {
  return row.canBreakSkill > 0 && firePassives(target, S.passive_active_by_controll_buff, target)
}

/** The passive skills and movements that a buff sets off once it is on its holder. */
export function reactToLanding(holder: RoleInfo, buff: BuffItemInfo, wasFleeing: boolean): void {
  const { buffTemplate: row, buffGroupId } = buff
  if (!row) return
  const releaser = buff.getReleaser()
  if (holder.sceneInfo.needCheckBuffGroupIds?.includes(buffGroupId)) countLanding(holder, buffGroupId)
  // A passive skill of any step can kill the holder, or remove the holder or the releaser from the scene.
  const canReact = () => !holder.getIsDead() && releaser?.isBlank === false
  if (releaser && canReact()) moveByHit(holder, releaser, row)
  if (row.canBreakSkill <= 0) return
  holder.spcBuffAddTimes = 0
  if (releaser && canReact()) followUpControl(holder, releaser)
  const startsFleeing = !row.behitFlyArr && !wasFleeing && holder.buffInfo.getIsFarForAttacker()
  if (releaser && canReact() && startsFleeing) flee(holder, releaser, row.activeTotalTime)
}

/** The holder's enemies count the landing for their passive skills that wait for a number of buffs of one group. */
function countLanding(holder: RoleInfo, group: number): void {
  const isEnough: TriggerTest<typeof S.passive_active_by_has_counter> = (values, enemy) =>
    values.group === group && ++enemy.spcBuffAddTimes >= values.landings
  for (const enemy of foesOf(holder)) {
    firePassives(enemy, S.passive_active_by_has_counter, holder, isEnough, { evenIfUnusable: true })
  }
}

/** Knocks the holder away from the releaser, or pulls it closer. */
function moveByHit(holder: RoleInfo, releaser: RoleInfo, row: BuffTemplateInfo): void {
  const entry = row.behitBackArr ?? row.pullInfrontArr
  if (!entry) return
  const { distance } = valuesOf<typeof S.buff_effect_hitBack_state | typeof S.buff_effect_pull_target_infront>(entry)
  const move = [row.behitBackArr ? BehitSpecial.knockBack : BehitSpecial.pull, 0, row.activeTotalTime, distance]
  holder.createSpecialEffectAction(S.skillData_behit_special, move, releaser, holder)
  if (!row.behitBackArr || !holder.buffInfo.getCanBeSelectedByEnemy()) return
  for (const mate of sideOf(releaser)) {
    firePassives(mate, S.passive_active_by_hitback_board, holder, ({ group }) => !hasBuff(holder, group))
  }
}

/** The releaser's teammates strike at an enemy that it has brought under control. */
function followUpControl(holder: RoleInfo, releaser: RoleInfo): void {
  const { needCheckCutBuff, battleTimeSec: now } = holder.sceneInfo
  if (!needCheckCutBuff || releaser.isCallMonster || releaser.isEnemy === holder.isEnemy) return
  // The mark is on the controlled fighter, so all the teammates share one interval.
  const isDue: TriggerTest<typeof S.passive_active_by_enemy_in_control> = ({ pause }) => {
    if (holder.passiveActiveInTime && now - holder.passiveActiveInTime < pause) return false
    holder.passiveActiveInTime = now
    return true
  }
  for (const mate of matesOf(releaser)) {
    firePassives(mate, S.passive_active_by_enemy_in_control, holder, isDue)
  }
}

/** Sends the holder along x away from the releaser, as far as it walks in the time. */
function flee(holder: RoleInfo, releaser: RoleInfo, timeMs: number): void {
  const { x, z } = holder.position
  const away = Math.sign(x - releaser.position.x) || (holder.scale.x < 0 ? 1 : -1)
  const goal = x + away * Math.abs((holder.speed * timeMs) / 1000)
  holder.setPath([{ x: Math.min(Math.max(goal, S.SCENE_MIN_X), S.SCENE_MAX_X), y: z }])
}
