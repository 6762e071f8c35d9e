import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { RoleInfo } from '../fighter/roleInfo'
import type { BuffItemInfo } from './buffItemInfo'

/** The buffs of one fighter. It is made while the fighter is still blank. */
export class BuffInfo extends EventDispatcherBase {
  constructor(readonly fighter: RoleInfo) {
    super()
  }

  getBuffList(): readonly BuffItemInfo[] {
    return []
  }

  getBuffByGroupId(_group: number, _releaserId?: number): BuffItemInfo | null {
    return null
  }

  getBuffListByGroupId(_group: number): BuffItemInfo[] {
    return []
  }

  getBuffInfo(_templateId: number, _releaserId?: number): BuffItemInfo | null {
    return null
  }

  getBuffListBySpecialState(_state: number, _all = false): BuffItemInfo[] {
    return []
  }

  getBuffByPropertyType(_code: number): BuffItemInfo[] {
    return []
  }

  getTotalStateLv(_state: number): number {
    return 0
  }

  getShieldValueByReleaserId(_id: number): number {
    return 0
  }

  getChaofengObjId(): number {
    return 0
  }

  checkHasState(_state: number): boolean {
    return false
  }

  checkIsCanSelectByState(_other: RoleInfo): boolean {
    return true
  }

  getCanBeSelectedByTeamate(_selector: RoleInfo | null): boolean {
    return true
  }

  getCanBeSelectedByEnemy(): boolean {
    return true
  }

  getCanWalk(): boolean {
    return true
  }

  getCanAttack(): boolean {
    return true
  }

  getCanUseSkill(): boolean {
    return true
  }

  getCanUseBigSkill(): boolean {
    return true
  }

  getAvoidHurt(): boolean {
    return false
  }

  getAvoidMagicHurt(): boolean {
    return false
  }

  getIsMeihuo(): boolean {
    return false
  }

  getIsChaofeng(): boolean {
    return false
  }

  getIsAntiSwim(): boolean {
    return false
  }

  getCannotUsePassiveSkill(): boolean {
    return false
  }

  getCannotAttackAnger(): boolean {
    return false
  }

  getIsInStorage(): boolean {
    return false
  }

  getCannotLoseHp(): boolean {
    return false
  }

  getCannotUsePavFive(): boolean {
    return false
  }

  getCannotAddAnger(): boolean {
    return false
  }

  getCannotAddHP(): boolean {
    return false
  }

  getIsNoAddBehitAnger(): boolean {
    return false
  }

  getIsParalysis(): boolean {
    return false
  }

  getIsLostSouls(): boolean {
    return false
  }

  startBuff(): void {}

  stopBuff(): void {}

  reset(): void {}
}
