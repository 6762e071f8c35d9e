import { valuesOf } from '#config/battle/effectValues'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub } from '#hubs'
import type { RoleInfo } from '../fighter/roleInfo'
import { BehitSpecial } from '../movement/moveRules'
import type { BuffItemInfo } from './buffItemInfo'
import { BuffState } from './buffState'

export type ShieldEntry = [buffId: number, releaserId: number, current: number, total: number]

/** Type of the state rows that name an effect for the view. */
const WITH_EFFECT = 1

const isFrom = (buff: BuffItemInfo, releaserId: number | null): boolean => releaserId === null || buff.releaserId === releaserId

/** A fighter's buffs in landing order, and the states and shields that follow from them. `BuffController` holds the rules. */
export class BuffInfo extends EventDispatcherBase {
  /** The effects that the fighter's view shows, each id mapped to itself. */
  readonly buffEffList = new Map<number, number>()
  /** In the order in which the shields absorb damage: the one whose buff ends first comes first. */
  readonly shieldList: ShieldEntry[] = []
  private readonly buffList: BuffItemInfo[] = []
  /** Mostly empty and never long, so a scan is faster than a hash lookup. */
  private readonly states: number[] = []
  private readonly noSelectList: BuffItemInfo[] = []
  private chaofengObjId = 0

  constructor(readonly fighter: RoleInfo) {
    super()
  }

  addBuff(buff: BuffItemInfo): void {
    const { fighter } = this
    this.buffList.push(buff)
    this.pauseIfHeld(buff)
    fighter.sceneInfo.observer.buffAdded(fighter, buff)
    this.updateBuffStates()
    const fly = buff.buffTemplate?.behitFlyArr
    if (!fly) return
    const { speed, acceleration, jerk, leastInterval } = valuesOf<typeof S.buff_effect_hitFly_state>(fly)
    const move = [BehitSpecial.fly, 0, speed, acceleration, jerk, leastInterval]
    fighter.createSpecialEffectAction(S.skillData_behit_special, move, fighter, fighter)
  }

  /** Takes out the latest buff that matches. Without `dispose` its shield goes with it and the caller disposes it. */
  removeBuff(templateId: number, releaserId: number | null = null, dispose = false): BuffItemInfo | null {
    for (let index = this.buffList.length - 1; index >= 0; index--) {
      const buff = this.buffList[index]
      if (!buff.buffTemplate) this.buffList.splice(index, 1)
      else if (buff.buffTemplateId === templateId && isFrom(buff, releaserId)) {
        this.takeOut(buff, dispose)
        return buff
      }
    }
    return null
  }

  /** Takes out the latest buff of a template and disposes it. The shield that it gave stays. */
  disposeBuff(templateId: number): void {
    this.removeBuff(templateId, null, true)
  }

  /** Takes out exactly this instance. False when the fighter does not hold it. */
  takeOut(buff: BuffItemInfo, dispose = false): boolean {
    const index = this.buffList.indexOf(buff)
    if (index < 0) return false
    this.buffList.splice(index, 1)
    const wasStoring = this.getIsInStorage()
    this.updateBuffStates()
    if (wasStoring && !this.getIsInStorage()) this.fighter.storageBehitHurt = 0
    this.fighter.sceneInfo.observer.buffRemoved(this.fighter, buff)
    if (dispose) buff.dispose()
    else this.removeShieldByBuff(buff)
    return true
  }

  reset(): void {
    for (const buff of this.buffList) buff.dispose()
    this.buffList.length = 0
    this.shieldList.length = 0
    this.clearStates()
  }

  stopBuff(): void {
    for (const buff of this.buffList) buff.setStopTime(this.fighter.sceneInfo.battleTimeSec)
  }

  startBuff(): void {
    for (const buff of this.buffList) buff.setStartTime(this.fighter.sceneInfo.battleTimeSec)
  }

  /** A buff that starts its time on a fighter who is held still pauses at once. */
  pauseIfHeld(buff: BuffItemInfo): void {
    if (this.fighter.stopTime !== null) buff.setStopTime(this.fighter.sceneInfo.battleTimeSec)
  }

  private clearStates(): void {
    this.states.length = 0
    this.noSelectList.length = 0
    if (this.buffEffList.size > 0) this.buffEffList.clear()
    this.chaofengObjId = 0
  }

  private updateBuffStates(): void {
    this.clearStates()
    for (const buff of this.buffList) {
      if (!buff.buffTemplate) continue
      buff.stateTempInfo ??= configHub.buffStateTemplateList.getInfo(buff.buffTemplate.buffStateId)
      const row = buff.stateTempInfo
      if (!row) continue
      for (const state of row.states) {
        this.states.push(state)
        if (state === BuffState.sparesReleaser) this.noSelectList.push(buff)
        if (state === BuffState.taunted) this.chaofengObjId = buff.releaserId
      }
      if (row.type === WITH_EFFECT && row.effectId > 0) this.buffEffList.set(row.effectId, row.effectId)
    }
    const { fighter } = this
    // Done here and not by the view, so that a fight without a screen takes the same course.
    if (fighter.isWalking && !this.getCanWalk() && fighter.objType === S.OBJ_TYPE && !fighter.getIsDead()) fighter.walkStop()
    this.event(E.Scene_Buff_Update)
  }

  /** The live list: walk it from the end, or copy it, when buffs may come or go meanwhile. */
  getBuffList(): readonly BuffItemInfo[] {
    return this.buffList
  }

  getBuffByGroupId(group: number, releaserId: number | null = null): BuffItemInfo | null {
    for (const buff of this.buffList) if (buff.buffGroupId === group && isFrom(buff, releaserId)) return buff
    return null
  }

  getBuffListByGroupId(group: number): BuffItemInfo[] {
    return this.buffList.filter(buff => buff.buffGroupId === group)
  }

  getBuffInfo(templateId: number, releaserId: number | null = null): BuffItemInfo | null {
    for (const buff of this.buffList) if (buff.buffTemplateId === templateId && isFrom(buff, releaserId)) return buff
    return null
  }

  /** Whether a held buff keeps the group from landing. */
  isInExceptList(group: number): boolean {
    for (const buff of this.buffList) if (buff.buffTemplate?.notCreateBuffList.includes(group)) return true
    return false
  }

  /** Without `all` only the one that landed first. */
  getBuffListBySpecialState(state: number, all = false): BuffItemInfo[] {
    const buffs = this.buffList.filter(buff => buff.getIsSpecialState(state))
    return all ? buffs : buffs.slice(0, 1)
  }

  getAllBySpecialState(state: number): BuffItemInfo[] {
    return this.getBuffListBySpecialState(state, true)
  }

  getTotalStateLv(state: number): number {
    let total = 0
    for (const buff of this.buffList) if (buff.getIsSpecialState(state)) total += buff.buffLevel
    return total
  }

  /** The buffs that have an active entry of the code. */
  getBuffByPropertyType(code: number): BuffItemInfo[] {
    return this.buffList.filter(buff => buff.buffTemplate?.getActiveEffectList().some(entry => entry[0] === code))
  }

  addShield(buffId: number, releaserId: number, current: number, total: number): void {
    const shield = this.getShield(buffId, releaserId)
    if (shield) {
      shield[2] += current
      shield[3] += total
    } else this.shieldList.push([buffId, releaserId, current, total])
    if (this.shieldList.length > 1) this.shieldList.sort((a, b) => this.endOfShield(a) - this.endOfShield(b))
    this.updateShield()
  }

  private endOfShield(shield: ShieldEntry): number {
    return this.getBuffInfo(shield[0], shield[1])?.buffEndTime ?? 0
  }

  getShield(buffId: number, releaserId: number): ShieldEntry | null {
    for (const shield of this.shieldList) if (shield[0] === buffId && shield[1] === releaserId) return shield
    return null
  }

  getShieldValueByReleaserId(releaserId: number): number {
    let sum = 0
    for (const shield of this.shieldList) if (shield[1] === releaserId) sum += shield[2]
    return sum
  }

  removeShieldByBuff(buff: BuffItemInfo): void {
    if (!buff.isShieldBuff) return
    const shield = this.getShield(buff.buffTemplateId, buff.releaserId)
    if (shield) this.shieldList.splice(this.shieldList.indexOf(shield), 1)
    this.updateShield()
  }

  updateShield(): void {
    let current = 0
    let total = 0
    for (const shield of this.shieldList) {
      current += shield[2]
      total += shield[3]
    }
    this.fighter.setShield(current, total)
  }

  checkHasState(state: number): boolean {
    const { states } = this
    for (let index = 0; index < states.length; index++) if (states[index] === state) return true
    return false
  }

  /** The releaser of the latest taunt; 0 when there is none. */
  getChaofengObjId(): number {
    return this.chaofengObjId
  }

  checkIsCanSelectByState(selector: RoleInfo): boolean {
    for (const buff of this.noSelectList) if (buff.releaserId === selector.objId) return false
    return true
  }

  getCanBeSelectedByTeamate(selector: RoleInfo | null = null): boolean {
    return selector === this.fighter || !this.checkHasState(BuffState.hiddenFromTeam)
  }

  getCanWalk(): boolean {
    return !this.checkHasState(BuffState.noWalk)
  }

  getCanAttack(): boolean {
    return !this.checkHasState(BuffState.noAttack) && !this.getIsNeedBackToReady()
  }

  getCanUseSkill(): boolean {
    return !this.checkHasState(BuffState.noSkill) && !this.getIsNeedBackToReady()
  }

  getCanUseBigSkill(): boolean {
    return !this.checkHasState(BuffState.noUltimate) && !this.getIsNeedBackToReady()
  }

  getCanBeSelectedByEnemy(): boolean {
    return !this.checkHasState(BuffState.hiddenFromEnemies)
  }

  getAvoidHurt(): boolean {
    return this.checkHasState(BuffState.physicalImmunity)
  }

  getAvoidMagicHurt(): boolean {
    return this.checkHasState(BuffState.magicImmunity)
  }

  getAvoidControl(): boolean {
    return this.checkHasState(BuffState.controlImmunity)
  }

  getIsMeihuo(): boolean {
    return this.checkHasState(BuffState.charmed)
  }

  getIsChaofeng(): boolean {
    return this.checkHasState(BuffState.taunted)
  }

  getIsHide(): boolean {
    return this.checkHasState(BuffState.invisible)
  }

  getIsNeedBackToReady(): boolean {
    return this.checkHasState(BuffState.backToReady)
  }

  getIsAntiSwim(): boolean {
    return this.checkHasState(BuffState.controlled)
  }

  getCannotUsePassiveSkill(): boolean {
    return this.checkHasState(BuffState.noReactivePassives)
  }

  getCannotAttackAnger(): boolean {
    return this.checkHasState(BuffState.noAttackAnger)
  }

  getIsFarForAttacker(): boolean {
    return this.checkHasState(BuffState.fleeing)
  }

  getIsInStorage(): boolean {
    return this.checkHasState(BuffState.storesDamage)
  }

  getCannotLoseHp(): boolean {
    return this.checkHasState(BuffState.noHpLoss)
  }

  getCannotUsePavFive(): boolean {
    return this.checkHasState(BuffState.noTimedPassives)
  }

  getCannotAddAnger(): boolean {
    return this.checkHasState(BuffState.noAngerGain)
  }

  getCannotAddHP(): boolean {
    return this.checkHasState(BuffState.noHealing)
  }

  getIsHideBloodBar(): boolean {
    return this.checkHasState(BuffState.noBloodBar)
  }

  getIsNoAddBehitAnger(): boolean {
    return this.checkHasState(BuffState.noBehitAnger)
  }

  getIsNoAddShieldBuff(): boolean {
    return this.checkHasState(BuffState.noShields)
  }

  getIsChangeSize(): boolean {
    return this.checkHasState(BuffState.resized)
  }

  getIsNoSelect(): boolean {
    return this.checkHasState(BuffState.sparesReleaser)
  }

  getIsParalysis(): boolean {
    return this.checkHasState(BuffState.paralysed)
  }

  getIsLostSouls(): boolean {
    return this.checkHasState(BuffState.lostSouls)
  }
}
