import { valuesOf } from '#config/battle/effectValues'
import type { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import { giveBuff } from '../buff/fighterBuffs'
import { isArea } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import { LifeState } from '../fighter/stateInfo'
import { checkDieSpecialData, checkDieTriggerSkill } from './deathReactions'
import { checkAssistEffect, checkKillEffect } from './killRewards'

/** Buffs in this special state outlast a phoenix death. */
const OUTLASTS_DEATH = 1

function bringInReserve(fallen: RoleInfo): void {
  const { sceneObjList: list, settings, observer } = fallen.sceneInfo
  // A summon has the same `place` as its summoner, who still stands there.
  if (fallen.isCallMonster || (fallen.isEnemy && !settings.hasEnemyReserves)) return
  const reserve = list.getYubeiObj(fallen.isEnemy)
  if (!reserve) return
  reserve.setPlace(fallen.place)
  reserve.setPosition(fallen.position.x, fallen.position.z)
  reserve.setReserverEffectId()
  observer.reserveEntered(reserve, fallen)
  list.addObj(reserve)
  reserve.startFight()
  reserve.useSkillByInScene()
}

export function setDeadState(fighter: RoleInfo): void {
  if (isArea(fighter)) return
  const scene = fighter.sceneInfo
  if (fighter.getPropertys().isPhoenixRelive) fighter.setDeadState(LifeState.phoenixDead)
  else {
    fighter.setDeadState(LifeState.dead)
    if (fighter.place > 0) bringInReserve(fighter)
    if (fighter.place > 0 && !fighter.isEnemy) scene.event(E.Battle_Obj_Dead, fighter.templateId)
  }
  if (fighter.isEnemy) scene.observer.enemyFell(fighter)
}

function phoenixOf(fighter: RoleInfo) {
  const entry = fighter.getPropertys().isPhoenixRelive
  return entry && valuesOf<typeof S.skill_effect_relive_property>(entry)
}

/** The fighter lies as an egg, whose buff goes on working while its AI rests. */
function doPhoenixDeadLogic(fighter: RoleInfo): void {
  const phoenix = phoenixOf(fighter)
  if (!phoenix) return
  const scene = fighter.sceneInfo
  for (const buff of [...fighter.buffInfo.getBuffList()].reverse()) {
    if (!buff.getIsSpecialState(OUTLASTS_DEATH)) scene.buffController.removeBuff(fighter, buff)
  }
  giveBuff(fighter, fighter, phoenix.egg)
  if (phoenix.aoe > 0) scene.sceneAoeList.callAoeByOutside(fighter, null, phoenix.aoe)
  // The first tick of the egg buff can already have raised it again.
  if (!fighter.getIsLowCombat()) return
  fighter.stopFight()
  fighter.walkStop()
}

/** Raises a fallen phoenix whose HP has climbed back far enough. */
export function checkReliveLogic(fighter: RoleInfo): void {
  const phoenix = phoenixOf(fighter)
  if (!phoenix || !fighter.getIsLowCombat() || fighter.getHpRate() < phoenix.hp) return
  fighter.setDeadState(LifeState.normal)
  const skill = fighter.skillInfo?.getSkill(phoenix.skill)
  if (skill) fighter.stateController.useSkillByPassive(skill, fighter)
  fighter.startFight()
  for (const buff of fighter.buffInfo.getBuffListByGroupId(phoenix.group))
    fighter.sceneInfo.buffController.removeBuff(fighter, buff)
}

/** All that follows when a fighter's HP has reached 0. */
export function die(victim: RoleInfo, killer: RoleInfo | null): void {
  setDeadState(victim)
  if (victim.stateInfo.getIsPhoenDead()) {
    doPhoenixDeadLogic(victim)
    return
  }
  checkKillEffect(killer, victim)
  checkAssistEffect(killer, victim)
  checkDieTriggerSkill(victim)
  checkDieSpecialData(victim)
}
