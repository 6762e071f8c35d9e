import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { StarPatternTemplateInfo } from './starPatternTemplateList'

/** One star-pattern type of the player. */
export class StarPatternItemInfo extends EventDispatcherBase {
  private item: ItemInfo | null = null
  private propType: number | null | undefined

  constructor(
    readonly starType: number,
    /** 0 = not activated. */
    public starLevel = 0,
  ) {
    super()
  }

  /** The piece that the next star costs. */
  getItemId(): number {
    return this.getTemp(this.starLevel || 1)?.need_piece[0]?.[0] ?? 0
  }

  getItemInfo(): ItemInfo {
    this.item ??= ItemInfo.of(this.getItemId())
    return this.item
  }

  /** The kind of the piece, by which the collection groups and marks the types. */
  getStarPropType(): number | null {
    if (this.propType === undefined) this.propType = configHub.conditionTemplateList.getStartPatternType(this.getItemId()) ?? null
    return this.propType
  }

  /** The row of a star; there is none for a type that is not activated. */
  getTemp(star = this.starLevel): StarPatternTemplateInfo | null {
    return configHub.starPatternTemplateList.getTemp(this.starType, star)
  }

  getQuality(): number {
    return this.getTemp()?.quality ?? 0
  }

  onItemUpdate(): void {
    this.event(EventType.StarPattern_ItemUpdate)
  }
}
