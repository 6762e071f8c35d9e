import { ConditionType } from '#config/defines/conditionType.table'
import { configHub } from '#hubs'

/** The settings of the sail copies by name. From the copy `firstRepeated` on the rows repeat, beginning with `repeatedFrom`. */
export function sailSettings() {
  const [firstRepeated, repeatedFrom, copyCount, base, growth, offset, exponent, levelPerCopy, passesPerDay, firstWinAward] =
    configHub.conditionTemplateList.getValueList(ConditionType.Sail_Params, '|')
  return { firstRepeated, repeatedFrom, copyCount, base, growth, offset, exponent, levelPerCopy, passesPerDay, firstWinAward }
}

export const copyRow = (copyId: number) => configHub.sailCopyTemplateList.getList()[copyId - 1]
export const piratesOf = (copyId: number) => configHub.sailPirateTemplateList.getList(copyRow(copyId)?.id ?? 0)

/** The last star box of every tenth copy holds a better award. */
export const GREAT_COPY = 10

/** The award ids in a star box. */
export function boxAwardIds(copyId: number, box: number): number[] {
  const boxes = copyRow(copyId).getBoxes()
  const [plain, great] = configHub.conditionTemplateList.getValueList(ConditionType.Sail_Other_Awards, '|')
  const extra = box === boxes.length - 1 ? [copyId % GREAT_COPY === 0 ? great : plain] : []
  return [...extra, ...boxes[box].slice(1)]
}

/** Pixels of the star bar from one box to the next. */
const BAR_SEGMENTS = [
  [9, 74],
  [120, 198],
  [246, 348],
] as const

/** The height of the star bar; null once the last box is reached and the bar is full. */
export function starBarHeight(stars: number, tiers: readonly number[]): number | null {
  const tier = tiers.findIndex(needed => stars < needed)
  if (tier < 0) return null
  const [from, to] = BAR_SEGMENTS[tier]
  const before = tiers[tier - 1] ?? 0
  return from + ((to - from) * (stars - before)) / (tiers[tier] - before)
}
