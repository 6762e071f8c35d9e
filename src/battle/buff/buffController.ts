import type { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import { configHub } from '#hubs'
import { getFinalOwner } from '../fighter/kinds'
import type { RoleInfo } from '../fighter/roleInfo'
import type { SceneInfo } from '../sceneInfo'
import { WHOLE } from '../shares'
import { BuffCheck } from './buffCheck'
import { type BuffItemInfo, BuffPool, groupOfBuff } from './buffItemInfo'
import { runBeforeEffects } from './effects/before'
import { runEndEffects } from './effects/end'
import { runTimeSpanEffects } from './effects/timeSpan'
import { checkNoAddByPassiveSkill, reactToLanding } from './landingReactions'
import { type LandingOptions, landNew, merges } from './merges'
import { RemovalReason } from './removalReason'
import { absorbDamage, makeShield, type ShieldSources } from './shields'

/** More than this many milliseconds lie between two checks. */
const CHECK_INTERVAL = 100
/** The control kinds (`canBreakSkill`) that land only by chance. */
const ROLLED_CONTROLS: readonly number[] = [1, 4]
/** The control kind that breaks a skill even outside its break window. */
export const FORCED_BREAK = 2

/**
 * The buff rules of one scene. Effects land and remove other buffs inside the running call, and may remove the buff that is being
 * worked on: every step does nothing for a buff whose `buffTemplate` has become null.
 */
export class BuffController {
  readonly pool = new BuffPool()
  private readonly check = new BuffCheck(this)
  private lastCheckTime = 0
  private readonly shieldResult = { finalHurt: 0, costShield: 0 }

  constructor(readonly sceneInfo: SceneInfo) {}

  /** Starts the expiry and the ticks of buffs. Landing and removal work without it. */
  start(): void {
    this.sceneInfo.ticks.addTick(this.update, this)
  }

  stop(): void {
    this.sceneInfo.ticks.removeTick(this.update, this)
  }

  update(): void {
    const now = this.sceneInfo.battleTimeSec
    if (now - this.lastCheckTime <= CHECK_INTERVAL) return
    this.lastCheckTime = now
    this.doCheck()
  }

  doCheck(): void {
    this.pool.recycle()
    this.check.run()
  }

  /**
   * Lands a buff; false when it is refused. `target` stands in for a fighter that is in no list yet. A buff for an area object
   * lands on its caller, whose values it borrows and keeps changed when it ends.
   */
  addBuffToRole(
    giver: RoleInfo | null,
    targetId: number,
    buffId: number,
    target: RoleInfo | null = null,
    { levelCount, overflow }: LandingOptions = {},
  ): boolean {
    if (!buffId || !giver) return false
    const releaser = getFinalOwner(giver)
    const aimedAt = this.sceneInfo.getAttackableInfo(targetId) ?? target
    const holder = aimedAt && getFinalOwner(aimedAt)
    const row = configHub.buffTemplateList.getInfo(buffId)
    if (!holder || !row || this.isRefused(holder, row) || this.fendOff(releaser, holder, row)) return false
    const landing = { rules: this, releaser, target: holder, row, levelCount, overflow }
    const held = holder.buffInfo.getBuffByGroupId(groupOfBuff(buffId))
    if (held?.buffTemplate) merges[held.buffTemplate.mergeType]?.(landing, held, held.buffTemplate)
    else landNew(landing)
    return true
  }

  /** Whether the target's state keeps the buff from landing. */
  private isRefused(target: RoleInfo, row: BuffTemplateInfo): boolean {
    if (target.getIsDead() || target.buffInfo.isInExceptList(groupOfBuff(row.id))) return true
    return row.shieldEffectList.length > 0 && target.buffInfo.getIsNoAddShieldBuff()
  }

  /** Draws whether the target resists control, else uses its passive skills against it. Answers whether that keeps the buff off. */
  private fendOff(releaser: RoleInfo, target: RoleInfo, row: BuffTemplateInfo): boolean {
    if (ROLLED_CONTROLS.includes(row.canBreakSkill)) {
      // The releaser's own rate lowers the chance too.
      const chance = WHOLE - WHOLE * target.getPropertys().noControlRate - WHOLE * releaser.getPropertys().controlRate
      if (!this.sceneInfo.succeeds(chance)) return true
    }
    return checkNoAddByPassiveSkill(target, row)
  }

  createBuff(buffId: number, releaserId: number, releaser: RoleInfo | null): BuffItemInfo {
    const buff = this.pool.take()
    buff.setTemplateId(buffId, this.sceneInfo)
    buff.setReleaser(releaserId, releaser)
    return buff
  }

  /** Puts a prepared instance on its holder. Without `endTime` it lasts for the time of its row. */
  addBuff(holder: RoleInfo, buff: BuffItemInfo, options: ShieldSources & { endTime?: number } = {}): void {
    const row = buff.buffTemplate
    // The removal of the buff that this one replaces can have made the holder leave the scene.
    if (!row || holder.isBlank) {
      buff.dispose()
      return
    }
    if (row.canBreakSkill > 0) holder.stateController.beBreakSkill(row.canBreakSkill === FORCED_BREAK)
    const wasFleeing = holder.buffInfo.getIsFarForAttacker()
    buff.setEndTime(options.endTime ?? this.sceneInfo.battleTimeSec + row.activeTotalTime)
    holder.buffInfo.addBuff(buff)
    this.doBeforeEffect(holder, buff)
    this.checkAddShield(holder, buff, options)
    this.doLifeTimeEffect(holder, buff)
    reactToLanding(holder, buff, wasFleeing)
  }

  removeBuff(holder: RoleInfo, buff: BuffItemInfo | null, reason: RemovalReason | null = null): void {
    if (!buff?.buffTemplate) return
    const { sceneAoeList } = this.sceneInfo
    // Area objects are cleared between waves and their ids used again, while buffs stay.
    const aoeId = buff.relateAoeId
    if (aoeId !== null && sceneAoeList.getAoe(aoeId)?.relateBuff === buff) sceneAoeList.removeAoe(aoeId)
    if (!holder.buffInfo.takeOut(buff)) return
    this.undoLifeTimeEffect(holder, buff)
    if (reason !== RemovalReason.merged) this.doEndEffect(holder, buff, reason)
    buff.dispose()
  }

  /** Applies the buff's active entries, or takes them back together with its computed ones. */
  doLifeTimeEffect(holder: RoleInfo, buff: BuffItemInfo, isRemoving = false): void {
    if (!buff.buffTemplate) return
    // A buff that its own landing removed has applied none of them.
    const active = isRemoving && !buff.isApplied ? [] : buff.buffTemplate.getActiveEffectList()
    buff.isApplied = !isRemoving
    const properties = holder.getPropertys()
    if (isRemoving) properties.takeBackBuffEntries(buff.dynamicList.length > 0 ? [...active, ...buff.dynamicList] : active)
    else properties.addBuffEntries(active)
  }

  private undoLifeTimeEffect(holder: RoleInfo, buff: BuffItemInfo): void {
    this.doLifeTimeEffect(holder, buff, true)
  }

  doBeforeEffect(holder: RoleInfo, buff: BuffItemInfo): void {
    runBeforeEffects(holder, buff)
  }

  doTimeSpanEffect(holder: RoleInfo, buff: BuffItemInfo): void {
    runTimeSpanEffects(holder, buff)
  }

  doEndEffect(holder: RoleInfo, buff: BuffItemInfo, reason: RemovalReason | null): void {
    runEndEffects(holder, buff, reason)
  }

  checkAddShield(holder: RoleInfo, buff: BuffItemInfo, sources: ShieldSources): void {
    makeShield(holder, buff, sources)
  }

  /** The HP change left after the shields and the part that they took. The result is reused: read it at once. */
  reduceShield(fighter: RoleInfo | null, change: number): Readonly<{ finalHurt: number; costShield: number }> {
    const whole = Math.floor(change)
    const left = fighter && whole < 0 && fighter.getCurrentShield() > 0 ? 0 - absorbDamage(fighter, -whole) : whole
    this.shieldResult.finalHurt = left
    this.shieldResult.costShield = whole - left
    return this.shieldResult
  }

  /** Every buff of the group falls one level and keeps its end time. */
  reduceBuffLevel(fighter: RoleInfo, group: number): void {
    for (const buff of fighter.buffInfo.getBuffListByGroupId(group)) {
      if (buff.buffTemplate) this.lowerBuff(fighter, buff, buff.buffTemplate.mergeDownbuffid, buff.buffEndTime)
    }
  }

  /** Puts a lower level in the place of a buff, without end effects. An id without a row leaves nothing. */
  lowerBuff(holder: RoleInfo, buff: BuffItemInfo, lowerId: number, endTime?: number): BuffItemInfo {
    const lower = this.createBuff(lowerId, buff.releaserId, buff.getReleaser())
    this.removeBuff(holder, buff, RemovalReason.merged)
    this.addBuff(holder, lower, { endTime })
    return lower
  }
}
