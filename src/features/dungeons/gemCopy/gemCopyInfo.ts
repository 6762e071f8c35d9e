import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { ItemInfo } from '#state/itemInfo'

/** The hunt for gems. */
export class GemCopyInfo extends EventDispatcherBase {
  /** Stamina. */
  curLeftHp = 0
  totalHp = 0
  curScore = 0
  /** What the last won fight gave. */
  awardList: ItemInfo[] = []

  updateHp(left: number, total: number): void {
    this.curLeftHp = left
    this.totalHp = total
    this.event(EventType.Gem_Copy_Hp_Update)
  }

  updateSocre(score: number): void {
    this.curScore = score
    this.event(EventType.Gem_Copy_Score_Update)
  }

  clear(): void {
    this.curLeftHp = this.totalHp = this.curScore = 0
    this.awardList = []
  }
}
