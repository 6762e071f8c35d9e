import type { Resource } from '#engine/services'
import { managerHub } from '#hubs'
import { getOrMake } from '../maps'
import { SpriteSheetItem } from './spriteSheetItem'

/** Milliseconds between two looks for sheets that nobody holds. */
const SWEEP = 10000

/** The sheets under `resources/ui/atlas/`, loaded when first asked for and shared by all images. */
export class SpriteSheetList {
  private readonly _list = new Map<string, SpriteSheetItem>()
  private tickTime: number | null = null

  /** Holds the sheet until `removeSprite` with the same arguments. A loaded one calls back at once. */
  loadSprite(sheetName: string, picName: string, callback: (sheet: Resource) => void, target: object, priority?: number): void {
    if (this.tickTime === null) {
      this.tickTime = 0
      managerHub.tickManager.addTick(this.onTick, this)
    }
    const item = getOrMake(this._list, sheetName, () => {
      const sheet = new SpriteSheetItem()
      sheet.init(sheetName, priority)
      return sheet
    })
    item.addCount(picName, callback, target)
  }

  removeSprite(sheetName: string, picName: string, callback: (sheet: Resource) => void, target: object): void {
    this._list.get(sheetName)?.reduceCount(picName, callback, target)
  }

  private onTick(elapsed: number): void {
    this.tickTime! += elapsed
    if (this.tickTime! <= SWEEP) return
    this.tickTime = 0
    for (const [name, item] of this._list) {
      if (!item.canClear()) continue
      item.dispose()
      this._list.delete(name)
    }
  }
}
