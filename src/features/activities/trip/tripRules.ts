import type { TaskActiveRecord } from '#features/profile/mission/missionInfoList'
import type { TaskActiveTemplateInfo } from '#features/profile/mission/taskActiveTemplateList'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub, dataHub } from '#hubs'

type Stop = Pick<TaskActiveTemplateInfo, 'score'>

/** Every tenth award is a big one. */
export const BLOCK = 10
/** From one award of the track to the next, in pixels. */
export const PITCH = 108
const SEGMENT = { first: 53, later: 108.3 }
const NO_SCORE: TaskActiveRecord = { score: 0, claimedScore: 0, hasClaimable: false, stampTime: 0 }

export const tripRows = (): TaskActiveTemplateInfo[] =>
  configHub.taskActiveTemplateList.getListByType(TaskType.AdventureTrip_Type)

export const tripScore = (): TaskActiveRecord =>
  dataHub.missionInfoList.getActiveInfoByType(TaskType.AdventureTrip_Type) ?? NO_SCORE

export const isClaimed = (row: Stop): boolean => row.score <= tripScore().claimedScore

export const isWaiting = (row: Stop): boolean => row.score <= tripScore().score && !isClaimed(row)

/** A list of several awards holds one for each sex. */
export const awardBySex = <T>(awards: readonly T[], sex: number): T => awards[sex - 1] ?? awards[0]

export const awardOf = (row: TaskActiveTemplateInfo) => awardBySex(row.awardList, dataHub.selfPlayerInfo.userSex)

export const barLength = (rows: readonly Stop[]): number => 60 + PITCH * (rows.length - 1)

/** The length of a bar with one segment for each row: full for reached rows, partly filled for the next one. */
export function filledSegments(goals: readonly number[], value: number, segmentOf: (index: number) => number): number {
  return goals.reduce((sum, goal, index) => {
    const from = goals[index - 1] ?? 0
    return sum + segmentOf(index) * (value >= goal ? 1 : Math.max(value - from, 0) / (goal - from || 1))
  }, 0)
}

export function barFill(rows: readonly Stop[], score: number): number {
  const goals = rows.map(row => row.score)
  if (goals.every(goal => score >= goal)) return barLength(rows)
  return filledSegments(goals, score, index => (index === 0 ? SEGMENT.first : SEGMENT.later))
}
