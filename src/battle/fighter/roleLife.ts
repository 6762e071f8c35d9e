import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import { exactShare, WHOLE } from '../shares'
import type { PropertyData } from './propertyData'
import { RoleMarks } from './roleMarks'
import { StateInfo } from './stateInfo'

/** The values of a fighter that a battle moves: HP, anger, shield, fear, and the attack and defence that follow from them. */
export abstract class RoleLife extends RoleMarks {
  readonly stateInfo = new StateInfo()

  abstract getPropertys(): PropertyData

  getIsDead(): boolean {
    return this.isBlank || this.stateInfo.getIsDead()
  }

  /** Dead, or waiting to relive. */
  getIsLowCombat(): boolean {
    return this.isBlank || this.stateInfo.getIsLowCombat()
  }

  setHp(current: number, total: number): void {
    if (current === this.currentHp && total === this.totalHp) return
    this.currentHp = Math.min(current, total, this.lockHp ?? total)
    this.totalHp = total
    this.event(E.Scene_Update_Hp)
  }

  setCurHp(current: number): void {
    this.setHp(current, this.totalHp)
  }

  /**
   * The total HP changed: current HP changes by the same amount, but never to 0. A buff is renewed by removing and adding it at
   * one moment, so HP that was kept above 0 is subtracted from the gain. Otherwise each renewal would heal.
   */
  followTotalHp(total: number): void {
    if (total === this.totalHp) return
    const now = this.sceneInfo.battleTimeSec
    const moved = this.currentHp + total - this.totalHp - (this.sparedTime === now ? this.sparedHp : 0)
    const kept = Math.max(moved, this.getIsLowCombat() ? 0 : 1)
    this.sparedHp = kept - moved
    this.sparedTime = now
    this.setHp(kept, Math.max(total, 1))
  }

  /** Takes away the HP above the lock, and gives it back when null lifts the lock. */
  setLockHp(lock: number | null): void {
    this.lockHp = lock
    if (lock !== null && this.currentHp > lock) {
      this.lockedAwayHp = this.currentHp - lock
      this.currentHp = lock
    } else if (lock === null && this.lockedAwayHp > 0) {
      this.currentHp = Math.min(this.currentHp + this.lockedAwayHp, this.totalHp)
      this.lockedAwayHp = 0
    } else return
    this.event(E.Scene_Update_Hp)
  }

  getCurrentHp(): number {
    return this.currentHp
  }

  /** The HP lock while one is set, else the total HP. */
  getTotalHp(): number {
    return this.lockHp ?? this.totalHp
  }

  getBaseTotalHp(): number {
    return this.totalHp
  }

  getNowLoseHp(): number {
    return this.getTotalHp() - this.getCurrentHp()
  }

  getHpRatio(): number {
    return this.getCurrentHp() / this.getTotalHp()
  }

  /** The same in ten-thousandths. A fighter without HP, such as the elf carrier, counts as unhurt. */
  getHpRate(): number {
    const total = this.getTotalHp()
    return total > 0 ? (this.getCurrentHp() * WHOLE) / total : WHOLE
  }

  setAngerUpdate(delta: number): void {
    this.setCurrentAnger(Math.min(Math.max(this.anger + delta, 0), S.ANGER_LIMIT))
  }

  setCurrentAnger(anger: number): void {
    this.anger = anger
    this.event(E.Scene_Update_Anger)
  }

  getAnger(): number {
    return this.anger
  }

  setShield(current: number, total: number): void {
    if (current === this.currentShield && total === this.totalShield) return
    this.currentShield = current
    this.totalShield = total
    this.event(E.Scene_Update_Shield)
  }

  getCurrentShield(): number {
    return this.currentShield
  }

  getTotalShield(): number {
    return this.totalShield
  }

  setFear(current: number, total = this.totalFear): void {
    const asked = Math.max(current, 0)
    if (asked === this.currentFear && total === this.totalFear) return
    this.totalFear = total
    const fear = Math.min(asked, total)
    this.currentFear = fear
    const data = this.currentFearData
    this.fearAttackCut = data ? exactShare(this.getBaseAttack() * fear, data.attackCut) : 0
    this.fearDefenceCut = data ? exactShare(this.getBaseDefence() * fear, data.defenceCut) : 0
    this.event(E.Scene_Update_Fear)
  }

  getFear(): number {
    return this.currentFear
  }

  getAttack(): number {
    const { attack, baseAttack } = this.getPropertys()
    return Math.max(attack + this.addRecordAttack - this.fearAttackCut, baseAttack * 0.01)
  }

  getDefence(): number {
    return this.getPropertys().defence - this.fearDefenceCut
  }

  getBaseAttack(): number {
    return this.getPropertys().baseAttack
  }

  getBaseDefence(): number {
    return this.getPropertys().baseDefence
  }

  getBaseHp(): number {
    return this.getPropertys().baseHp
  }

  /** Attack speed counts only while the skill in use is a normal attack. */
  setNormalAttack(isNormalAttack: boolean): void {
    this.isNormalAttack = isNormalAttack
  }

  /** The factor on the times of a skill; below 1 is faster. */
  getRapidPercent(ignoreMagicSpeed = false): number {
    const { rapidPercent, magicSpeed, attackSpeed } = this.getPropertys()
    const factor = 1 - (ignoreMagicSpeed ? 0 : magicSpeed) - (this.isNormalAttack === false ? 0 : attackSpeed)
    return rapidPercent * Math.min(Math.max(factor, 0.3), 3)
  }

  /** Magic speed does not shorten cool-downs. */
  getCoolDownPercent(): number {
    return this.getRapidPercent(true)
  }
}
