import { configHub, dataHub } from '#hubs'
import type { ResearchTemplateInfo } from './researchTemplateList'

export const ROW_HEIGHT = 168
const LINES_HEIGHT = 208
const ROW_MARGIN = 5
const SCROLL_PER_ROW = 380

/** A group's row at the level that the player has. */
export const currentRow = (groupId: number): ResearchTemplateInfo =>
  configHub.researchTemplateList.getTmpByIdLevel(groupId, dataHub.researchInfo.getGroupIdLevel(groupId))!

/** The groups of each row of the tree, from the top. */
export function treeRows(): number[][] {
  const table = configHub.researchTemplateList
  const rowOf = (groupId: number) => table.getTmpByIdLevel(groupId, 1)!.hNum
  const groups = table.getGroupIdList()
  return Array.from({ length: new Set(groups.map(rowOf)).size }, (_, i) => groups.filter(id => rowOf(id) === i + 1))
}

/** The y of the lower edge of a row. */
export const bottomOf = (index: number): number => (index + 1) * (ROW_MARGIN + ROW_HEIGHT) + index * LINES_HEIGHT

/** Where the tree scrolls to when it opens: near the lowest skill that can be upgraded, else below the last complete row. */
export function openingScroll(rows: readonly (readonly number[])[]): number {
  const { researchInfo } = dataHub
  const canRise = (index: number) => rows[index]?.some(id => researchInfo.canUpgradeGroupId(id))
  const lowest = rows.findLastIndex((_, index) => canRise(index))
  if (lowest > 1) return (lowest - 1) * SCROLL_PER_ROW
  if (canRise(0)) return 0
  const complete = rows.findLastIndex(groups => groups.every(id => researchInfo.isMaxGroupLevel(id)))
  return complete < 0 ? 0 : bottomOf(complete)
}
