import { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { ItemInfo } from '#state/itemInfo'

/** The hunt for gems. */
export class GemCopyInfo extends EventDispatcherBase {
  /** What the last won fight gave. */
  awardList: ItemInfo[] = []

  clear(): void {
    this.awardList = []
  }
}
