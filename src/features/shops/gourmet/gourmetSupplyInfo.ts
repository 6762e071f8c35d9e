import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub } from '#hubs'
import type { GourmetSupplyTemplateInfo } from './gourmetSupplyTemplateList'

/** Battle type of the gate scene. */
const GATE_SCENE = 1

/** The food whose effects are active. */
export class GourmetSupplyInfo extends EventDispatcherBase {
  private _curTmpId = 0
  /** End of the effects in seconds of server time. */
  private _curTmpIdEndTime = 0

  isOpen(): boolean {
    return isSystemOpen(PanelId.gourmetSupplyPanel)
  }

  updateInfo(id: number, endTime: number): void {
    this._curTmpId = id
    this._curTmpIdEndTime = endTime
    dataHub.updateBattleSpeed(GATE_SCENE, configHub.gourmetSupplyTemplateList.getItem(id)?.battleSpeed ?? 1)
    this.event(EventType.GourmetSupply_Info)
  }

  getCurId(): number {
    return this._curTmpId
  }

  getCurEndTime(): number {
    return this._curTmpIdEndTime
  }

  isActiveSkillId(skillId: number): boolean {
    return this.secondsLeft >= 0 && (this.food?.skillList.includes(skillId) ?? false)
  }

  getSkillRemainTime(skillId: number): number {
    return this.isActiveSkillId(skillId) ? this.secondsLeft : 0
  }

  getActiveSkillTmp(): GourmetSupplyTemplateInfo | null {
    return this.secondsLeft > 0 ? this.food : null
  }

  /** Seconds left; negative when the effects are over. */
  getLeftTime(): number {
    return this.isOpen() && this._curTmpId > 0 ? this.secondsLeft : 0
  }

  /** Whether the bag holds food and no food is active. */
  hasRed(): boolean {
    if (!this.isOpen() || this._curTmpId > 0) return false
    const { gourmetSupplyTemplateList: foods } = configHub
    return foods.getIdList().some(id => dataHub.itemInfoList.getItemCount(foods.getItem(id)?.itemId ?? 0) > 0)
  }

  sendRedUpdate(): void {
    this.event(EventType.GourmetSupply_Red)
  }

  clear(): void {
    this._curTmpId = this._curTmpIdEndTime = 0
  }

  private get food(): GourmetSupplyTemplateInfo | null {
    return configHub.gourmetSupplyTemplateList.getItem(this._curTmpId)
  }

  private get secondsLeft(): number {
    return this._curTmpIdEndTime - now()
  }
}
