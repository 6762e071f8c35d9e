/*
 * Keeps the levels of the treasures and works out which pieces can be raised with the items at
 * hand. Server messages write the levels and announce them by events; the red dots are a second
 * step, recomputed from levels, item counts and config when checkRedDot runs. Screens read the
 * stored result of that check, so a changed level or count does not show in the dots until it has
 * run again.
 */
import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { configHub, dataHub, managerHub } from '#hubs'
import type { CollectionMessage } from '#net/messages'
import type { TreasureTemplateInfo } from './treasureTemplateLists'

/** Sheets of the large pictures, by quality. */
const sheets: Readonly<Record<number, string>> = {
  4: '31801601cangpindatu/31801601cangpindatu',
  5: '31801602cangpindatu/31801602cangpindatu',
}

/** The levels of the treasure collection. */
export class CollectionInfo extends EventDispatcherBase {
  readonly list = new Map<number, number>()
  private redPieces = new Set<number>()
  private redQualities = new Set<number>()

  /** Pieces that the message does not name keep their level. */
  updateCollectionInfo(list: Infer<typeof CollectionMessage>['list']): void {
    // A listener of the item event sees pieces later in the message still at their old level; the
    // info event comes when the whole message is stored.
    for (const { id, level } of list) {
      this.list.set(id, level)
      this.event(EventType.Collection_Item_Update, id)
    }
    this.event(EventType.Collection_Info_Update)
  }

  /** 0 = not active. */
  getLevelById(id: number): number {
    return this.list.get(id) ?? 0
  }

  getSheetPic(quality: number): string | undefined {
    return sheets[quality]
  }

  /** The cost of a piece's next level; null at the maximum. */
  getCost({ id, quality, needItemId }: TreasureTemplateInfo) {
    // At level 1 the row of level 2 is asked for; if that needs 2 items and 1 is owned, isCovered
    // is false. Without a next row the null is passed on.
    const next = configHub.treasureUpTemplateList.getTemp(quality, this.getLevelById(id) + 1)
    const owned = dataHub.itemInfoList.getItemCount(needItemId)
    return next && { owned, needed: next.needItemCount, isCovered: owned >= next.needItemCount }
  }

  checkRedDot(): void {
    // While the system is closed the sets keep the result of the last check.
    if (!isSystemOpen(PanelId.collectionMainPanel)) return
    const ready = configHub.treasureTemplateList.getAllList().filter(piece => this.getCost(piece)?.isCovered)
    this.redPieces = new Set(ready.map(piece => piece.id))
    this.redQualities = new Set(ready.map(piece => piece.quality))
    managerHub.redDotManager.show(RedDot.collection, ready.length > 0)
    this.event(EventType.Collection_Data_RedLevel)
  }

  getRedById(id: number): boolean {
    return this.redPieces.has(id)
  }

  getRedByQuality(quality: number): boolean {
    return this.redQualities.has(quality)
  }

  clear(): void {
    clearFields(this)
  }
}
