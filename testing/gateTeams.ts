import type { FighterRecord } from '#battle/field/fighterRecord'
import type { SceneInfo } from '#battle/sceneInfo'
import type { StageTeam } from '#battle/stage/stageTeam'
import { PropertyType } from '#config/properties/propertyType'
import { rankAtGate, teamPower } from '#content/tables/battle/stages'
import { levelAtGate } from '#content/tables/growth/levels'
import { configHub } from '#hubs'

/** The heroes that a new account has after its first gates, in the order in which they join. */
export const FIRST_HEROES: readonly number[] = [101, 111, 154, 142, 132]

/** Sample heroes on places from 1 on, with the usual levels for a gate. Together they have `share` of the gate's power. */
export function heroesAtGate(gate: number, heroIds: readonly number[], share = 1): FighterRecord[] {
  const fight = (teamPower(gate) * share) / heroIds.length
  const growing: readonly number[] = PropertyType.getGongFangXueIdList()
  return heroIds.map((templateId, index) => {
    if (!configHub.roleTemplateList.getBagList().includes(templateId)) throw new Error(`There is no hero ${templateId}`)
    const rows = configHub.roleTemplateList.getInfo(templateId)!.propertys
    const power = PropertyType.getFightByPropList(
      PropertyType.changeNumArrayToPropertyList(rows.filter(([id]) => growing.includes(id))),
    )
    const properties = rows.map(([id, value]) => [id, growing.includes(id) ? Math.ceil((value * fight) / power) : value])
    return { templateId, place: index + 1, ...rankAtGate(gate), fight, properties }
  })
}

/** The same heroes with a leader of the usual level. */
export function teamAtGate(gate: number, heroIds = FIRST_HEROES, share = 1): StageTeam {
  const properties = configHub.leadLevelTeamplateList.getInfo(levelAtGate(gate)).getLeadPropertys()
  return { leader: { sex: 1, stage: rankAtGate(gate).stage, fight: 0, properties }, heroes: heroesAtGate(gate, heroIds, share) }
}

/** Records every use of a skill in a scene from now on. */
export function watchSkills(scene: SceneInfo) {
  const uses: { skillId: number; time: number; isOwnUltimate: boolean }[] = []
  scene.observer.attackAction = (attacker, _target, skill, phase) => {
    const isOwnUltimate = !attacker.isEnemy && skill.getIsUltimate()
    if (phase === 0) uses.push({ skillId: skill.id, time: scene.battleTimeSec, isOwnUltimate })
  }
  return {
    /** The battle clock at each use of a skill. */
    timesOf: (skillId: number) => uses.filter(use => use.skillId === skillId).map(use => use.time),
    /** Ultimates of the player's side. */
    ultimates: () => uses.filter(use => use.isOwnUltimate),
  }
}
