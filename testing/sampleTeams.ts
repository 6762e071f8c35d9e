import type { Team, TeamMember } from '#battle/fight/fightSetup'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { configHub } from '#hubs'

/** A stage and a number of stars with which every sample hero has all skills. */
const GROWN = { stage: 20, star: 20 }

/** Sample roles on places from 1 on, with the properties from the table. `toughness` multiplies their HP. */
export function sampleTeam(roleIds: readonly number[], elves: readonly number[] = [], toughness = 1): Team {
  const members = roleIds.map((templateId, index): TeamMember => {
    const rows = configHub.roleTemplateList.getInfo(templateId)?.propertys ?? []
    const properties = rows.map(([id, value]) => [id, id === P.hp ? value * toughness : value])
    return { templateId, place: index + 1, ...GROWN, properties }
  })
  return { members, elves }
}
