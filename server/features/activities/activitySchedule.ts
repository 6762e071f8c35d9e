import { PanelId } from '#config/panels/panelId.table'
import { LOOP } from '#features/activities/week/activityTimes'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import type { AwardDays } from '#features/activities/week/awardDays'
import type { WeekActivityOpenTemplateInfo } from '#features/activities/week/weekActivityOpenTemplateList'
import { configHub } from '#hubs'
import { playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { hasReached } from '../home/openings'
import { daysOf, profile } from '../profile/player'

/** Passes for which the client does not check the gate, with their panels. */
const GATED: Readonly<Record<number, number>> = {
  [ActivityTypeId.ProgressAward_Awakening]: PanelId.awakeningBaoDianPanel,
  [ActivityTypeId.ProgressAward_Peerless5]: PanelId.peerlessBaoDianPanel,
}

/** For a feature's `opens`: calls `tell` at the gate of each of these passes. */
export const atPassGates = (tell: (player: Player) => void) =>
  Object.fromEntries(Object.values(GATED).map(panelId => [panelId, tell]))

/** Starts and variants set by a developer command or a finished pass, by activity type. */
export const overrides = playerState(
  'activityOverrides',
  () => ({}) as Record<number, { variant: number; ended: boolean; start?: number }>,
)

export const variantOf = (player: Player, actType: number): number => overrides(player)[actType]?.variant ?? 1

const lengthOf = ({ actType, openValue, endValue }: WeekActivityOpenTemplateInfo): number =>
  endValue >= LOOP ? (configHub.conditionTemplateList.getActivityLoopInfoBytype(actType)?.[2] ?? 7) : endValue - openValue + 1

/**
 * When the current run of an activity started, in seconds; undefined while it does not run. Activities that depend on the
 * server's days are repeated, so that some are always running.
 */
export function startOf(player: Player, actType: number): number | undefined {
  const opening = configHub.weekActivityOpenTemplateList.getTempInfo(actType, variantOf(player, actType))
  if (!opening || overrides(player)[actType]?.ended) return undefined
  if (actType in GATED && !hasReached(player, GATED[actType])) return undefined
  const start = overrides(player)[actType]?.start
  if (start !== undefined) return start
  const { openDay, roleDay } = daysOf(player)
  const length = lengthOf(opening)
  if (opening.isByCharacter) return roleDay <= opening.endValue ? profile(player).created : undefined
  const { realm, clock } = player.server
  // Activities that end on a certain weekday start again on the next day.
  const lastDay = configHub.conditionTemplateList.getActivityEndByTypeMap(actType)
  const age = Math.max(0, openDay - 1)
  const into = lastDay < 0 ? age % length : Math.min(age, (clock.weekday - lastDay + 7) % 7)
  return into === age ? realm.openTime(realm.server(player.serverId)!) : clock.midnightIn(-into)
}

/**
 * The days that can choose the awards of an activity, as clients calculate them. For a run that is over, pass its start and its
 * last day.
 */
export function awardDaysOf(
  player: Player,
  actType: number,
  began = startOf(player, actType),
  day = player.server.clock.day,
): AwardDays {
  const { realm, clock } = player.server
  const { openDay: today, roleDay } = daysOf(player, day)
  const isByCharacter = configHub.weekActivityOpenTemplateList.getTempInfo(actType, variantOf(player, actType))?.isByCharacter
  const born = isByCharacter ? profile(player).created : realm.openTime(realm.server(player.serverId)!)
  const startDay = began === undefined ? day : clock.dayOf(began * 1000)
  // Clients stay at the first day of an activity that began with the server or the character.
  const running = began === born ? 1 : day - startDay + 1
  return { today, start: daysOf(player, startDay).openDay, running, ofRole: isByCharacter ? roleDay + running : null }
}
