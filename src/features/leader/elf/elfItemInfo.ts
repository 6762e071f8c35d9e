import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { ElfTemplateInfo } from './elfTemplateList'
import type { ElfDataMessage } from './messages'

/** One elf. For an elf that the player does not have, the record is empty. */
export class ElfItemInfo extends EventDispatcherBase {
  id = 0
  /** Null until the server has sent the elf. */
  template: ElfTemplateInfo | null = null
  /** 0 = not activated. */
  level = 0
  star = 0
  /** Ids of the worn soul stones, which are bag items. */
  equipIdArray: number[] = []
  private readonly equipIdMap = new Map<number, ItemInfo>()

  setId(id: number): void {
    this.id = id
  }

  readBytes(id: number, { level, star, equipIdArray }: Omit<Infer<typeof ElfDataMessage>['elves'][number], 'id'>): void {
    this.template = configHub.elfTemplateList.getTemp(id)
    this.level = level
    this.star = star
    this.equipIdArray = equipIdArray
    this.equipIdMap.clear()
  }

  getActive(): boolean {
    return this.level > 0
  }

  isMaxStar(): boolean {
    return this.star >= configHub.elfStarTemplateList.getMaxStarByQuality(this.template?.quality ?? 0)
  }

  /** The soul stone in a place. */
  getEquipInfoMapByPlace(place: number): ItemInfo | null {
    const known = this.equipIdMap.get(place)
    if (known) return known
    for (const id of this.equipIdArray) {
      const stone = dataHub.itemInfoList.getItemInfo(id)
      if (!stone || configHub.elfEquipTemplateList.getTemp(stone.tempId)?.place !== place) continue
      this.equipIdMap.set(place, stone)
      return stone
    }
    return null
  }

  getStarStr(): string {
    return `${this.star}星`
  }
}
