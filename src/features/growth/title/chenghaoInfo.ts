import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { FOR_GOOD } from '#config/titles/chenghaoTemplateList'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ChenghaoMessage } from '#net/messages'

/** The player's honorific titles. */
export class ChenghaoInfo extends EventDispatcherBase {
  /** 0 = none. */
  wearChenghaoId = 0
  /** End of each active title in seconds of server time, -1 = permanent. */
  readonly list = new Map<number, number>()
  /** Whether an inactive title can be activated. */
  reddot = false
  /** Whether a title of limited duration can be activated or extended. */
  bagRedDot = false

  updateChenhaoWearInfo(id: number): void {
    this.wearChenghaoId = id
    this.event(EventType.Chenghao_Wear_Update)
  }

  updateChenghaoInfo(list: Infer<typeof ChenghaoMessage>['list']): void {
    const now = dataHub.systemDateInfo.getSystemTimeSec()
    let activated: [id: number, endBefore: number] | null = null
    for (const { id, isNew, endTime } of list) {
      const before = this.list.get(id) ?? 0
      if (isNew) activated = [id, before < now ? 0 : before]
      this.list.set(id, endTime)
    }
    if (activated) managerHub.uiManager.showPanel(PanelId.chenghaoResultPanel, activated)
    this.updateRed()
    this.event(EventType.Chenghao_Info_Update)
  }

  isActive(id: number): boolean {
    const end = this.list.get(id) ?? 0
    return end === FOR_GOOD || end > dataHub.systemDateInfo.getSystemTimeSec()
  }

  canActive(id: number, skipActive = false): boolean {
    if (skipActive && this.isActive(id)) return false
    const need = configHub.chenghaoTemplateList.getTemp(id)?.needItems[0]
    return !!need && dataHub.itemInfoList.getItemCount(need.tempId) >= need.count
  }

  getTime(id: number): number | undefined {
    return this.list.get(id)
  }

  isWear(id: number): boolean {
    return id === this.wearChenghaoId
  }

  updateRed(): void {
    const rows = configHub.chenghaoTemplateList.getList()
    const reddot = rows.some(({ id }) => this.canActive(id, true))
    if (reddot !== this.reddot) {
      this.reddot = reddot
      this.event(EventType.Chenghao_RedDot_Update)
    }
    const bagRedDot = rows.some(({ id, validDate }) => validDate !== FOR_GOOD && this.canActive(id))
    if (bagRedDot === this.bagRedDot) return
    this.bagRedDot = bagRedDot
    this.event(EventType.Chenghao_BagRedDot_Update)
  }

  hasBagRed(): boolean {
    return this.bagRedDot
  }

  hasRed(): boolean {
    return this.reddot
  }

  clear(): void {
    clearFields(this)
  }
}
