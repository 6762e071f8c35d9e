import { configHub, dataHub } from '#hubs'
import type { ActivityTargetRecord } from './activityRecords'
import { isEgg } from './activityTempType'
import type { WeekActivityTargetTemplateInfo } from './weekActivityTargetTemplateList'

/** The progress within the current round. The server counts from the start of the activity. */
export function roundProgress({ type, round, value }: ActivityTargetRecord, variant: number, slot: number): number {
  const earlier = configHub.weekActivityTargetTemplateList.getNumByRound(type, variant, round - 1, slot) * (round - 1)
  return (value[slot] ?? 0) - earlier
}

/** The targets of the current round: claimed ones last, and reached ones first by the count over all rounds. */
export function sortedTargets(record: ActivityTargetRecord, variant: number): WeekActivityTargetTemplateInfo[] {
  const claimed = (row: WeekActivityTargetTemplateInfo) => Number(record.list.includes(row.id))
  const reached = (row: WeekActivityTargetTemplateInfo) => Number((record.value[row.condition] ?? 0) >= row.targetValue)
  return configHub.weekActivityTargetTemplateList
    .getList(record.type, variant, record.round)
    .sort((a, b) => claimed(a) - claimed(b) || reached(b) - reached(a) || a.id - b.id)
}

/** The first target of a slot that is not reached, else the round's last. Null for a round without targets. */
export function nextGoal(record: ActivityTargetRecord, slot: number): { title: string; current: number; goal: number } | null {
  const { activityInfo } = dataHub
  const { type } = record
  const activity = activityInfo.getActivityInfoByType(type)
  const round = activityInfo.getTargetInfoByType(type)?.[0]?.round
  if (!activity || round === undefined) return null
  const rows = configHub.weekActivityTargetTemplateList.getList(type, activity.value, round)
  if (rows.length === 0) return null
  const progress = roundProgress(record, activity.value, slot)
  const ofSlot = rows.filter(row => row.condition === slot)
  const ahead = ofSlot.find(row => row.targetValue > progress)
  const ofEgg = isEgg(type) ? activityInfo.getValueList(type) : undefined
  const [current, goal] = ofEgg ?? [progress, (ahead ?? rows.at(-1)!).targetValue]
  return { title: (ahead ?? ofSlot.at(-1))?.pop ?? '', current, goal }
}
