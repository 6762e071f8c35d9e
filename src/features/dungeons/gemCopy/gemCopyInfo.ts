import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { ItemInfo } from '#state/itemInfo'

/** The hunt for gems. */
export class GemCopyInfo extends EventDispatcherBase {
  /** Stamina. */
  curLeftHp = 0
  curScore = 0
  /** What the last won fight gave. */
  awardList: ItemInfo[] = []

  updateSocre(score: number): void {
    this.curScore = score
    this.event(EventType.Gem_Copy_Score_Update)
  }

  clear(): void {
    this.curLeftHp = this.curScore = 0
    this.awardList = []
  }
}
