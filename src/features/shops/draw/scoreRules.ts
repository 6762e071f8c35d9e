import { configHub, dataHub } from '#hubs'

/** Ladders of the score table. */
export const ScoreLadder = { boxes: 1, eggs: 2 } as const

/** The kind of blind box, from 0, that each score step awards. */
const AWARD_KINDS = [1, 1, 2, 3, 3, 3, 2, 3, 4]
export const awardKindAt = (awardIndex: number): number => AWARD_KINDS[awardIndex % AWARD_KINDS.length]

/** The score needed for the blind boxes' next award; infinite if the table has none. */
export function boxScoreNeeded(awardIndex: number): number {
  const { scoreTemplateList: ladder } = configHub
  const next = ladder.getItem(ScoreLadder.boxes, awardIndex + 1) ?? ladder.getItem(ScoreLadder.boxes, 1)
  return next ? next.totalExp - (ladder.getItem(ScoreLadder.boxes, awardIndex)?.totalExp ?? 0) : Number.POSITIVE_INFINITY
}

/** The experience needed to fill the egg house's ring; null after its last level. */
export const eggRingTotal = (level = dataHub.eggHouseInfo.getExpLevel): number | null =>
  configHub.scoreTemplateList.getItem(ScoreLadder.eggs, level + 1)?.totalExp ?? null
