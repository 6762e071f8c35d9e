import { EventType } from '#config/eventType.table'
import { isInIosReview, isSystemOpen } from '#config/guide/openRules'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { ActivitiesText } from '../activitiesText.table'
import { activityByType, isKind } from '../week/activityPages'
import type { ActivityRecord } from '../week/activityRecords'
import { ActivityTempType as A, timerOf } from '../week/activityTempType'
import { passLevels } from './passLevels'

/** What the player has done with a pass. */
interface ProgressAwardRecord {
  actType: number
  /** The variant that picks the levels. */
  actValue: number
  exp: number
  isBuy: number
  // Highest levels claimed on the free and the paid track.
  rewardLevel: number
  exRewardLevel: number
}

/** Passes that open at a floor of a dungeon: the floor reached and the floor needed. */
const FLOORS: Readonly<Record<number, () => [reached: number, needed: number]>> = {
  [A.ProgressAward_DiCheng]: () => [
    dataHub.advancePrisonInfo.getPassedFloor(),
    configHub.conditionTemplateList.getDiChengBaoDianOpenLevel(),
  ],
  [A.ProgressAward_ShiKong]: () => [
    dataHub.shiKongMiJingInfo.getCurFloorId(),
    configHub.conditionTemplateList.getShiKongBaoDianOpenLevel(),
  ],
}

export class ProgressAwardInfo extends EventDispatcherBase {
  private readonly _dataMap = new Map<number, ProgressAwardRecord>()
  private readonly _readDotMap = new Map<number, boolean>()

  clear(): void {
    this._dataMap.clear()
    this._readDotMap.clear()
  }

  updateInfo(actType: number, actValue: number, exp: number, isBuy: number, rewardLevel: number, exRewardLevel: number): void {
    this._dataMap.set(actType, { actType, actValue, exp, isBuy, rewardLevel, exRewardLevel })
    this.event(EventType.ProgressAward_Info, { actType })
    this.checkRedDot(actType)
  }

  checkRedDot(type: number): void {
    this.setRedDot(type, this.canGetReward(type))
  }

  /** Called when activities were announced: a pass that was told before its activity had nothing to claim. */
  lightRedDots(): void {
    for (const type of this._dataMap.keys()) if (this.canGetReward(type)) this.setRedDot(type, true)
  }

  setRedDot(type: number, isRed: boolean): void {
    this._readDotMap.set(type, isRed)
    this.event(EventType.ProgressAward_Red)
  }

  getRedDot(type: number): boolean {
    return this.isOpen(type) && (this._readDotMap.get(type) ?? false)
  }

  canGetReward(type: number): boolean {
    const variant = this.getActValue(type)
    if (!activityOf(type) || variant === undefined) return false
    return configHub.progressRewardTemplateList.getTempList(type, variant).some(level => passLevels.hasAward(level))
  }

  isBuyAward(type: number): boolean {
    return this._dataMap.get(type)?.isBuy === 1
  }

  getExp(type: number): number {
    return this._dataMap.get(type)?.exp ?? 0
  }

  isRewardGet(type: number, level: number, isFree: boolean): boolean {
    const pass = this._dataMap.get(type)
    return pass !== undefined && (isFree ? pass.rewardLevel : pass.exRewardLevel) >= level
  }

  getActValue(type: number): number | undefined {
    return this._dataMap.get(type)?.actValue ?? activityOf(type)?.value
  }

  isOpen(type: number, showTip = false): boolean {
    if (isInIosReview() || dataHub.activityInfo.activityEndList.includes(type)) return false
    const row = activityByType(type)
    const pass = isKind(row, 'pass') ? row : undefined
    if (pass && !pass.ignoresSystem && !isSystemOpen(pass.page, showTip)) return false
    const [reached, needed] = FLOORS[type]?.() ?? [0, 0]
    if (needed > reached) return refuse(showTip)
    if (pass?.showsExp && this.isCurProgressRewardAllBuy(type)) return false
    // A player who has bought the awakening pass keeps it.
    if (type === A.ProgressAward_Awakening && this.isBuyAward(type)) return true
    const activity = activityOf(type)
    return activity && now() < activity.endTime ? true : refuse(showTip)
  }

  /** Everything was claimed, and no later variant follows. */
  isCurProgressRewardAllBuy(type: number): boolean {
    const pass = this._dataMap.get(type)
    if (!pass) return false
    const { progressRewardTemplateList: levels } = configHub
    const last = levels.getMaxLevel(type, pass.actValue)
    if (last === undefined || levels.getMaxLevel(type, pass.actValue + 1) !== undefined) return false
    return pass.rewardLevel >= last && pass.exRewardLevel >= last
  }

  getPeerlessIsOpen(): boolean {
    return this.isOpen(A.ProgressAward_Peerless5)
  }
}

export const activityOf = (type: number): ActivityRecord | undefined => dataHub.activityInfo.getActivityInfoByType(timerOf(type))

function refuse(showTip: boolean): false {
  if (showTip) managerHub.tipsManager.showFloatDesc(ActivitiesText.activityNotOpen)
  return false
}
