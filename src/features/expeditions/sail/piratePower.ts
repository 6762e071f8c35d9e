import { configHub } from '#hubs'
import type { SailPirateTemplateInfo } from './sailPirateTemplateList'
import { sailSettings } from './sailRules'

/** Pirates of each sea. */
export const PIRATES = 10

/** The power of a pirate: the sum of his crew, or a formula when the table's rows are used again for later copies. */
export function piratePower(copyId: number, { pirate_index, monster_list }: SailPirateTemplateInfo): number {
  const { firstRepeated, base, growth, offset, exponent } = sailSettings()
  if (copyId < firstRepeated) return configHub.monsterTemplateList.getTeamPower(monster_list)
  const place = (copyId - 1) * PIRATES + pirate_index
  const grown = Math.round(base * (1 + growth / 10_000) ** (place - offset))
  return (grown + Math.round(place ** (exponent / 100) / 10_000)) * 10_000
}
