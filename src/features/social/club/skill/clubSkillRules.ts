import { RoleType } from '#config/heroes/roleType'
import { PayType } from '#config/items/itemId.table'
import { configHub, dataHub } from '#hubs'
import type { GuildSkillTemplateInfo } from '../guildSkillTemplateList'

/** A source of skill levels: the client's info, or the server's record of a player. */
interface SkillLevels {
  getLv(groupId: number): number
}

/** In the order in which the tabs show them. */
export const CAREERS: readonly number[] = RoleType.CAREER_SHOW_LIST2.slice(1)

export const groupsOf = (career: number): number[] => configHub.guildSkillTemplateList.getCareerGroupIdList(career)

export const clubCoin = (): number => dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.ClubCoin)

export const currentRow = (groupId: number, levels: SkillLevels = dataHub.clubSkillInfo): GuildSkillTemplateInfo | null =>
  configHub.guildSkillTemplateList.getTmpByGroupIdLevel(groupId, levels.getLv(groupId))

/** The row of the next level; null at the maximum. */
export const nextRow = (groupId: number, levels: SkillLevels = dataHub.clubSkillInfo): GuildSkillTemplateInfo | null =>
  configHub.guildSkillTemplateList.getTmpByGroupIdLevel(groupId, levels.getLv(groupId) + 1)

/** The first requirement that is not fulfilled yet. */
export function lockOf(groupId: number, levels: SkillLevels = dataHub.clubSkillInfo): GuildSkillTemplateInfo | null {
  const needed = currentRow(groupId, levels)?.preIds.map(id => configHub.guildSkillTemplateList.getItem(id)) ?? []
  return needed.find(row => row && levels.getLv(row.groupId) < row.level) ?? null
}

export function canRaise(groupId: number): boolean {
  const next = nextRow(groupId)
  return next !== null && clubCoin() >= next.count && !lockOf(groupId)
}

export const canRaiseCareer = (career: number): boolean => groupsOf(career).some(canRaise)

/** The price in gold after `resetTimes` resets; null if the table has no price. */
export function resetPrice(resetTimes: number): number | 'free' | null {
  const [[free = 0] = [], ...prices] = configHub.conditionTemplateList.getClubSkillReset()
  const paid = resetTimes - free
  if (paid <= 0) return 'free'
  return prices.find(([from, to]) => from <= paid && paid <= to)?.[2] ?? null
}
