import type { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import { configHub } from '#hubs'
import type { RoleInfo } from '../fighter/roleInfo'
import type { BuffController } from './buffController'
import type { BuffItemInfo } from './buffItemInfo'
import { RemovalReason } from './removalReason'

/** What a landing does to a buff of the same group that its target holds. The held buff's row decides. */
export const MergeType = { extend: 1, refresh: 2, replace: 3, levelUp: 4, stacks: 5, perReleaser: 6 } as const

export interface LandingOptions {
  /** How many levels the buff may climb at once; one when nothing is said. */
  readonly levelCount?: number
  /** The surplus of a heal, from which a shield can be made. */
  readonly overflow?: number
}

/** A buff that nothing has refused and that now lands. */
export interface Landing extends LandingOptions {
  readonly rules: BuffController
  readonly releaser: RoleInfo
  readonly target: RoleInfo
  readonly row: BuffTemplateInfo
}

/** The highest of `count` consecutive ids that has a row with no gap before it; 0 when not even the first has. */
function highestLevel(firstId: number, count = 1): number {
  const end = firstId + count
  let id = firstId
  while (id < end && configHub.buffTemplateList.getInfo(id)) id++
  return id > firstId ? id - 1 : 0
}

/** Puts on a new instance. One that takes the place of a held buff inherits its shield. */
function putOn({ rules, releaser, target, overflow }: Landing, buffId: number, held?: BuffItemInfo): BuffItemInfo {
  const carried = held ? target.buffInfo.getShield(held.buffTemplateId, held.releaserId) : null
  if (held) rules.removeBuff(target, held, RemovalReason.merged)
  const buff = rules.createBuff(buffId, releaser.objId, releaser)
  rules.addBuff(target, buff, { overflow, carried })
  return buff
}

function putOnAndTick(landing: Landing, buffId: number, held?: BuffItemInfo): void {
  landing.rules.doTimeSpanEffect(landing.target, putOn(landing, buffId, held))
}

function pushStack(buff: BuffItemInfo, earlier: readonly number[]): void {
  if (buff.buffTemplate) buff.endTimeList = [...earlier, buff.buffEndTime]
}

function restart({ rules, target }: Landing, held: BuffItemInfo, heldRow: BuffTemplateInfo): void {
  held.setEndTime(rules.sceneInfo.battleTimeSec + heldRow.activeTotalTime)
  target.buffInfo.pauseIfHeld(held)
}

/** A landing on a target that holds no buff of the group. */
export function landNew(landing: Landing): void {
  const { rules, target, row, levelCount } = landing
  for (const group of row.replaceBuffList) {
    for (const buff of target.buffInfo.getBuffListByGroupId(group)) rules.removeBuff(target, buff, RemovalReason.replaced)
  }
  const buffId = highestLevel(row.id, levelCount)
  if (!buffId) return
  const buff = putOn(landing, buffId)
  if (row.mergeType === MergeType.stacks) pushStack(buff, [])
  rules.doTimeSpanEffect(target, buff)
}

export const merges: Readonly<Record<number, (landing: Landing, held: BuffItemInfo, heldRow: BuffTemplateInfo) => void>> = {
  [MergeType.extend]: ({ rules, target, overflow }, held, heldRow) => {
    held.setEndTime(held.buffEndTime + heldRow.activeTotalTime)
    rules.checkAddShield(target, held, { overflow })
  },
  [MergeType.refresh]: (landing, held, heldRow) => {
    restart(landing, held, heldRow)
    landing.rules.doTimeSpanEffect(landing.target, held)
  },
  [MergeType.replace]: (landing, held) => putOnAndTick(landing, landing.row.id, held),
  [MergeType.levelUp]: (landing, held, heldRow) => {
    const { rules, target, levelCount, overflow } = landing
    const nextId = highestLevel(heldRow.mergeUpdateBuffId, levelCount)
    if (nextId) {
      putOnAndTick(landing, nextId, held)
      return
    }
    restart(landing, held, heldRow)
    rules.checkAddShield(target, held, { overflow })
    rules.doBeforeEffect(target, held)
    rules.doTimeSpanEffect(target, held)
  },
  [MergeType.stacks]: (landing, held, { mergeUpdateBuffId }) => {
    if (!configHub.buffTemplateList.getInfo(mergeUpdateBuffId)) return
    const earlier = held.endTimeList
    pushStack(putOn(landing, mergeUpdateBuffId, held), earlier)
  },
  // Only the first buff of the group is compared: any later releaser adds a buff with every landing.
  [MergeType.perReleaser]: (landing, held) => {
    if (held.releaserId === landing.releaser.objId) putOnAndTick(landing, held.buffTemplateId, held)
    else putOnAndTick(landing, landing.row.id)
  },
}
