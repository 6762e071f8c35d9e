import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { MaterialCopyTemplateInfo } from './materialCopyTemplateList'

export const difficultiesOf = (group: number): MaterialCopyTemplateInfo[] =>
  configHub.materialCopyTemplateList.getGroupList(group) ?? []

export function difficultyState({ groupId, gateIdx }: MaterialCopyTemplateInfo): 'passed' | 'next' | 'locked' {
  const passed = dataHub.materialCopyInfo.getGateIdxByGroupId(groupId)
  if (gateIdx <= passed) return 'passed'
  return gateIdx === passed + 1 ? 'next' : 'locked'
}

/** The `gateIdx` of the next difficulty, or of the last one once all are passed. */
export function currentDifficulty(group: number): number {
  const passed = dataHub.materialCopyInfo.getGateIdxByGroupId(group)
  return difficultiesOf(group).some(row => row.gateIdx === passed + 1) ? passed + 1 : passed
}

export const awardsIn = (ids: string): ItemInfo[] => configHub.awardTemplateList.getPropsByStr(ids, '|')
