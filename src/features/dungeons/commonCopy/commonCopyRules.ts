import { configHub, dataHub } from '#hubs'
import type { CommonCopyTemplateInfo } from './commonCopyTemplateList'

const STEPS = 3

/** The first difficulty's row, which holds what belongs to the whole group. */
export const settingsOf = (group: number): CommonCopyTemplateInfo | null =>
  configHub.commonCopyTemplateList.getInfoByGateAndIndex(group, 1)

export const difficultyCount = (group: number): number => configHub.commonCopyTemplateList.getGroupList(group)?.length ?? 0

export const triesLeft = ({ group, dailyTimes }: CommonCopyTemplateInfo): number =>
  Math.max(dailyTimes - dataHub.commonCopyInfo.getUseTimes(group), 0)

export const triesText = (settings: CommonCopyTemplateInfo): string => `挑战次数：${triesLeft(settings)}/${settings.dailyTimes}`

/** The first of the three difficulties that the detail shows. */
export const firstStep = (cleared: number, count: number): number => Math.max(Math.min(cleared, count - STEPS + 1), 1)
