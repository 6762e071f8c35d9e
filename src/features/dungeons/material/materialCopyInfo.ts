import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { type ItemInfo, numberedItems } from '#state/itemInfo'
import type { MaterialCopyBattleMessage, MaterialCopyInfoMessage, MaterialCopyTimeMessage } from './messages'

/** The three material copies: how far they were passed, until when they are open, and the tickets for all. */
export class MaterialCopyInfo extends EventDispatcherBase {
  readonly groupPassIdx = new Map<number, number>()
  readonly groupEndTime = new Map<number, number>()
  ticketCount = 0
  /** The copy that was last fought. */
  currentGroupId = 0
  /** What the last won fight gave. */
  awardList: ItemInfo[] | null = null

  onUpdateMaterialCopyInfo({ groups }: Infer<typeof MaterialCopyInfoMessage>): void {
    for (const { group, passIndex, endTime } of groups) {
      this.groupPassIdx.set(group, passIndex)
      this.groupEndTime.set(group, endTime)
    }
    this.event(EventType.Material_Copy_Info)
  }

  /** Stored here; the result is shown after the replay. */
  onMaterialCopyBattle({ group, passIndex, awards }: Infer<typeof MaterialCopyBattleMessage>): void {
    this.currentGroupId = group
    this.groupPassIdx.set(group, passIndex)
    if (awards) this.awardList = numberedItems(awards)
  }

  onMaterialCopyCount({ ticketCount }: Infer<typeof MaterialCopyTimeMessage>): void {
    this.ticketCount = ticketCount
    this.event(EventType.Material_Copy_Count)
  }

  onMaterialCopySweep(): void {
    this.event(EventType.Material_Copy_Count)
    this.event(EventType.Material_Copy_Award)
  }

  getEndTimeByGroupId(group: number): number {
    return this.groupEndTime.get(group) ?? 0
  }

  getMaxEndTime(): number {
    return Math.max(0, ...this.groupEndTime.values())
  }

  getGateIdxByGroupId(group: number): number {
    return this.groupPassIdx.get(group) ?? 0
  }

  hasRed(): boolean {
    return this.ticketCount > 0 && isSystemOpen(PanelId.materialCopyMainPanel)
  }

  /** Called when the win screen has closed. */
  onBattleBackEvt(): void {
    this.event(EventType.Material_Copy_Battle)
  }

  clear(): void {
    clearFields(this)
  }
}
