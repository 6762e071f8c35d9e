import { ConditionType } from '#config/defines/conditionType.table'
import type { Point2 } from '#core/math/geometry'
import { configHub } from '#hubs'
import { UNIT } from '../shares'

/** What the define table says about the leader in the gate scene. */
export interface LeaderData {
  /** By sex, from 1. */
  readonly roleIds: readonly number[]
  /** While the last passed gate is below it, the leader fights by taps, no time runs and the team cannot lose. */
  readonly guidedGates: number
  readonly tapSkillId: number
  placeAt(currentGateId: number): Point2
}

export function readLeaderData(): LeaderData {
  const [male, female, x, z, guidedGates, tapSkillId, earlyX, earlyZ, earlyGates] = configHub.conditionTemplateList.getValueList(
    ConditionType.LeaderData,
  )
  return {
    roleIds: [male, female],
    guidedGates,
    tapSkillId,
    placeAt: gate => (gate < earlyGates ? { x: earlyX / UNIT, y: earlyZ / UNIT } : { x: x / UNIT, y: z / UNIT }),
  }
}
