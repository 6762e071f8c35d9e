import type { AoeTemplateInfo } from '#config/battle/aoeTemplateList'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import type { Point3 } from '#core/math/geometry'
import { configHub } from '#hubs'
import type { PropertyData } from '../fighter/propertyData'
import { RoleInfo } from '../fighter/roleInfo'
import { createSkillById } from '../fighter/roleSkills'
import type { StateInfo } from '../fighter/stateInfo'

/** A burning ground, a totem, a trap: a fighter without a body, with one skill and the values of its caller. */
export class AoeInfo extends RoleInfo {
  /** Its row. `template`, the role row, stays null. */
  aoeTemplate: AoeTemplateInfo | null = null
  followTargetId = 0
  private followTarget: RoleInfo | null = null
  private callerState: StateInfo | null = null

  setAoeTemplate(row: AoeTemplateInfo): void {
    const { sceneInfo } = this
    this.objType = S.AOE_TYPE
    this.isBlank = false
    this.aoeTemplate = row
    this.templateId = row.id
    this.figureTmp = configHub.figureTemplateList.getInfo(row.figureId)
    this.initSkillInfo()
    if (row.lifeTime !== 0) this.endTime = sceneInfo.battleTimeSec + row.lifeTime
    if (sceneInfo.settings.runsRules) this.stateController.start()
  }

  override setTemplate(): void {}

  override initSkillInfo(): void {
    if (!this.skillInfo && this.aoeTemplate) this.addSkills([createSkillById(this.sceneInfo, this.aoeTemplate.skillId)])
  }

  override setCaller(caller: RoleInfo): void {
    super.setCaller(caller)
    this.isEnemy = caller.isEnemy
    this.watchCaller(this.sceneInfo.settings.runsRules ? caller.stateInfo : null)
  }

  /** Stays at this fighter's position while the fighter is on the field. */
  setFollower(target: RoleInfo | null): void {
    this.followTarget?.off(E.Scene_Update_Position, this, this.onTargetMoved)
    this.followTarget = target
    this.followTargetId = target?.objId ?? 0
    target?.on(E.Scene_Update_Position, this, this.onTargetMoved)
  }

  override getPropertys(): PropertyData {
    return this.caller?.getPropertys() ?? super.getPropertys()
  }

  override getCurrentHp(): number {
    return this.caller?.getCurrentHp() ?? 0
  }

  override getTotalHp(): number {
    return this.caller?.getTotalHp() ?? 0
  }

  override getAnger(): number {
    return this.caller?.getAnger() ?? 0
  }

  override getCurrentShield(): number {
    return this.caller?.getCurrentShield() ?? 0
  }

  override getAttack(): number {
    return this.caller?.getAttack() ?? 0
  }

  override getDefence(): number {
    return this.caller?.getDefence() ?? 0
  }

  override setHp(): void {}

  override setAngerUpdate(): void {}

  override getHasPassive(): boolean {
    return false
  }

  override reset(): void {
    this.setFollower(null)
    this.watchCaller(null)
    this.aoeTemplate = null
    super.reset()
  }

  private watchCaller(state: StateInfo | null): void {
    this.callerState?.off(E.Scene_Role_State, this, this.onCallerState)
    this.callerState = state
    state?.on(E.Scene_Role_State, this, this.onCallerState)
  }

  private onCallerState(): void {
    if (this.caller?.getIsDead() ?? true) this.sceneInfo.sceneAoeList.removeAoe(this.objId)
  }

  private onTargetMoved({ x, z }: Point3): void {
    if (this.followTarget?.objId === this.followTargetId) this.setPosition(x, z)
    else this.setFollower(null)
  }
}
