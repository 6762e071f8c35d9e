import { configHub } from '#hubs'
import type { TeamMember } from './fightSetup'

/** Monsters of the monster table on places from 1 on, with their values at a gate. */
export function monsterMembers(monsterIds: readonly number[], gate = 1): TeamMember[] {
  return monsterIds.map((id, index) => {
    const row = configHub.monsterTemplateList.getInfo(id)
    if (!row) throw new Error(`There is no monster ${id}`)
    const properties = row.getPropertys(gate).map(({ id, proValue }) => [id, proValue])
    return { templateId: row.roleId, place: index + 1, stage: row.stage, star: row.star, properties }
  })
}
