import type { BuffStateTemplateInfo } from '#config/battle/buffStateTemplateList'
import type { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import { configHub } from '#hubs'
import type { EffectEntry } from '../fighter/propertyData'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'

const LEVELS_PER_GROUP = 100
const NONE: readonly never[] = []

/** A buff id is its group times 100 plus its level. */
export const groupOfBuff = (buffId: number): number => Math.floor(buffId / LEVELS_PER_GROUP)

/** One buff on one fighter. All times are milliseconds of the battle clock. */
export class BuffItemInfo {
  buffTemplateId = 0
  buffGroupId = 0
  buffLevel = 0
  /** Null once the buff is disposed: a rule that keeps a buff across a nested effect checks this afterwards. */
  buffTemplate: BuffTemplateInfo | null = null
  stateTempInfo: BuffStateTemplateInfo | null = null
  activeTime = 0
  buffEndTime = 0
  /** When the next tick is due; 0 makes it due at the next check. */
  nextActiveTime = 0
  releaserId = 0
  releaser: RoleInfo | null = null
  /** When each stack ends. Like `dynamicList` it is replaced, never changed, so a list read earlier stays intact. */
  endTimeList: readonly number[] = NONE
  /** The computed property entries that are applied to the holder now. */
  dynamicList: readonly EffectEntry[] = NONE
  /** Whether the row's active entries are applied to the holder. */
  isApplied = false
  isShieldBuff = false
  /** The area object that leaves with this buff. */
  relateAoeId: number | null = null
  /** How many large hits the buff has ignored so far. */
  followAviodTimes = 0
  private stopTime: number | null = null
  private sceneInfo: SceneInfo | null = null

  /** A buff made without a pool is left to the garbage collector. */
  constructor(private readonly pool: BuffPool | null = null) {}

  setTemplateId(id: number, sceneInfo: SceneInfo): void {
    this.buffTemplateId = id
    this.buffGroupId = groupOfBuff(id)
    this.buffLevel = id % LEVELS_PER_GROUP
    this.buffTemplate = configHub.buffTemplateList.getInfo(id)
    this.activeTime = sceneInfo.battleTimeSec
    this.sceneInfo = sceneInfo
  }

  setEndTime(time: number | null): void {
    if (time !== null) this.buffEndTime = time
  }

  setReleaser(id: number, releaser: RoleInfo | null): void {
    this.releaserId = id
    this.releaser = releaser
  }

  /** Null once the releaser has left the scene. */
  getReleaser(): RoleInfo | null {
    if (this.releaser?.objId !== this.releaserId) this.releaser = this.sceneInfo?.getAttackableInfo(this.releaserId) ?? null
    return this.releaser
  }

  getActivingTimeNow(): number {
    return this.sceneInfo ? Math.max(0, this.sceneInfo.battleTimeSec - this.activeTime) : 0
  }

  getIsSpecialState(state: number): boolean {
    return this.buffTemplate?.specialStateList.includes(state) ?? false
  }

  setStopTime(time: number): void {
    this.stopTime = time
  }

  /** Moves the end times by the length of the pause, but not the active time and the next tick. */
  setStartTime(time: number): void {
    if (this.stopTime === null) return
    const pause = time - this.stopTime
    this.stopTime = null
    this.buffEndTime += pause
    this.endTimeList = this.endTimeList.map(end => end + pause)
  }

  dispose(): void {
    if (!this.sceneInfo) return
    this.buffTemplateId = this.buffGroupId = this.buffLevel = 0
    this.activeTime = this.buffEndTime = this.nextActiveTime = 0
    this.releaserId = this.followAviodTimes = 0
    this.buffTemplate = this.stateTempInfo = this.releaser = this.sceneInfo = null
    this.relateAoeId = this.stopTime = null
    this.endTimeList = this.dynamicList = NONE
    this.isApplied = this.isShieldBuff = false
    this.pool?.recover(this)
  }
}

/**
 * The buff instances of one scene. A disposed instance is handed out again only after the next `recycle`, so a rule that
 * still refers to it sees a disposed buff and never somebody else's.
 */
export class BuffPool {
  private readonly free: BuffItemInfo[] = []
  private readonly disposed: BuffItemInfo[] = []

  get size(): number {
    return this.free.length + this.disposed.length
  }

  take(): BuffItemInfo {
    return this.free.pop() ?? new BuffItemInfo(this)
  }

  recover(buff: BuffItemInfo): void {
    this.disposed.push(buff)
  }

  /** Call only while no battle rule is running. */
  recycle(): void {
    while (this.disposed.length > 0) this.free.push(this.disposed.pop()!)
  }
}
