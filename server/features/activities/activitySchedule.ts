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

/** Runs and variants set by a developer command or a finished pass, by activity type. */
export const overrides = playerState(
  'activityOverrides',
  () => ({}) as Record<number, { variant: number; ended: boolean; run?: number }>,
)

export const variantOf = (player: Player, actType: number): number => overrides(player)[actType]?.variant ?? 1

const openingOf = (player: Player, actType: number) =>
  configHub.weekActivityOpenTemplateList.getTempInfo(actType, variantOf(player, actType))

const lengthOf = ({ actType, openValue, endValue }: WeekActivityOpenTemplateInfo): number =>
  endValue >= LOOP ? (configHub.conditionTemplateList.getActivityLoopInfoBytype(actType)?.[2] ?? 7) : endValue - openValue + 1

/** Names the run that started with the server or the character. */
const FIRST_RUN = 1

/**
 * Names the current run of an activity; undefined while it does not run. Later runs start at midnight and have the number of that
 * day (see `Clock.day`), which stays the same when the server moves to another time zone. Activities that depend on the server's
 * days are repeated, so that some are always running.
 */
export function currentRun(player: Player, actType: number): number | undefined {
  const opening = openingOf(player, actType)
  if (!opening || overrides(player)[actType]?.ended) return undefined
  if (actType in GATED && !hasReached(player, GATED[actType])) return undefined
  const run = overrides(player)[actType]?.run
  if (run !== undefined) return run
  const { openDay, roleDay } = daysOf(player)
  const length = lengthOf(opening)
  if (opening.isByCharacter) return roleDay <= opening.endValue ? FIRST_RUN : undefined
  const { clock } = player.server
  // Activities that end on a certain weekday start again on the next day.
  const lastDay = configHub.conditionTemplateList.getActivityEndByTypeMap(actType)
  const age = Math.max(0, openDay - 1)
  const into = lastDay < 0 ? age % length : Math.min(age, (clock.weekday - lastDay + 7) % 7)
  return into === age ? FIRST_RUN : clock.day - into
}

export const isRunning = (player: Player, actType: number): boolean => currentRun(player, actType) !== undefined

/**
 * Whether the run that is known goes on. A run that begins tomorrow counts as well: in another time zone the date can go back by
 * a day.
 */
export const goesOn = ({ server }: Player, known: number, run: number): boolean =>
  known === run || (run > 0 && known > run && known <= server.clock.day + 1)

/** When a run of an activity started, in seconds; undefined if there is none. */
export function startOf(player: Player, actType: number, run = currentRun(player, actType)): number | undefined {
  const { realm, clock } = player.server
  if (run !== FIRST_RUN) return run && clock.midnightOf(run)
  return openingOf(player, actType)?.isByCharacter ? profile(player).created : realm.openTime(player.daysServerId)
}

/** Which day of a run it is, from 1. */
export const dayOfRun = (player: Player, actType: number, run?: number): number =>
  player.server.realm.dayOf(startOf(player, actType, run) ?? player.server.clock.seconds)

/** The days that can choose the awards of an activity, as clients calculate them. At the end of a day, it is still that day. */
export function awardDaysOf(player: Player, actType: number, run = currentRun(player, actType)): AwardDays {
  const { day } = player
  const { openDay: today, roleDay } = daysOf(player, day)
  const start = startOf(player, actType, run)
  const startDay = start === undefined ? day : player.server.clock.dayOf(start * 1000)
  // Clients stay at the first day of an activity that began with the server or the character.
  const running = run === FIRST_RUN ? 1 : day - startDay + 1
  const ofRole = openingOf(player, actType)?.isByCharacter ? roleDay + running : null
  return { today, start: daysOf(player, startDay).openDay, running, ofRole }
}
