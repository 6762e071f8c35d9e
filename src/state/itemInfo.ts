import { EventType } from '#config/eventType.table'
import { ItemStateType } from '#config/items/itemStateType'
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { OnPaper } from '#config/panels/paperColors.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { text } from '#core/text/yuyanbaoManager'
import type { WardrobeEquipTemplateInfo } from '#features/leader/wardrobe/wardrobeEquipTemplateList'
import { Pill } from '#features/leader/wardrobe/wearers.table'
import { configHub, dataHub } from '#hubs'
import type { WholeItem } from './itemLayout'

/** One item: an entry of the bag, or something that a screen only shows (an award, a price, a preview). */
export class ItemInfo extends EventDispatcherBase {
  /** Where the bag keeps it, 0 when it is not in the bag. */
  bagType = 0
  isExist = false
  /** 64-bit id of a bag entry; things to show have 0 or any number their maker likes. */
  id = 0
  tempId = 0
  template: ItemTemplateInfo | null = null
  count = 0
  level = 0
  exp = 0
  /** An award that stands for another one which the player already had. */
  isZhuanHuan = false
  /** Where a wardrobe piece is worn or a soul stone belongs. */
  place = 0
  /** Role template of the hero that wears this artifact. */
  equippedHeroId = 0
  /** Award multiplier, set when above 1. */
  beilv = 0
  /** When it expires, in seconds of server time; 0 = never. */
  limitTime = 0
  propertyStr = ''
  /** Random properties of a ring by slot. */
  ringPropertyList: number[] = []
  /** Row of a piece that the leader, the mount or the wing wears. */
  wardrobeTemp: WardrobeEquipTemplateInfo | null = null

  /** An item that is only shown, such as an award. */
  static of(tempId: number, count = 0): ItemInfo {
    const item = new ItemInfo()
    item.setTempId(tempId)
    item.count = count
    return item
  }

  setTempId(id: number): void {
    this.tempId = id
    this.template = configHub.itemtemplateList.getTemp(id)
    this.wardrobeTemp = configHub.wardrobeEquipTemplateList.getTemp(id)
    if (!this.template) console.error('道具信息不存在：', id, new Error().stack)
    else if (ItemStateType.isArtifact(this.template.category_id)) this.level = 1
  }

  getTempId(): number {
    return this.tempId
  }

  /** Takes over an item as it came on the wire. */
  parserBytes({ tempId, details }: WholeItem): void {
    this.setTempId(tempId)
    this.count = details.count ?? 1
    this.level = details.level ?? this.level
    this.exp = details.exp ?? this.exp
    this.place = details.place ?? this.place
    this.equippedHeroId = details.equippedHeroId ?? this.equippedHeroId
    this.propertyStr = details.propertyStr ?? this.propertyStr
    details.ringPropertyList?.forEach((propertyId, slot) => {
      this.updateRingPropery(slot, propertyId)
    })
    const stone = configHub.elfEquipTemplateList.getTemp(tempId)
    if (stone) {
      this.level = stone.level
      this.place = stone.place
    }
  }

  updateRingPropery(slot: number, propertyId: number): void {
    this.ringPropertyList[Math.min(slot, this.ringPropertyList.length)] = propertyId
  }

  updateItemInfo(other: ItemInfo, notify = false): void {
    this.id = other.id
    this.tempId = other.tempId
    this.template = other.template
    this.wardrobeTemp = other.wardrobeTemp
    this.count = other.count
    this.level = other.level
    this.exp = other.exp
    this.place = other.place
    this.propertyStr = other.propertyStr
    this.equippedHeroId = other.equippedHeroId
    this.ringPropertyList = other.ringPropertyList
    if (notify) this.disEvent()
  }

  setCount(count: number): void {
    this.count = count
  }

  getCount(): number {
    return this.count
  }

  setBeilv(beilv: number): void {
    this.beilv = beilv
  }

  setLimitTime(time: number): void {
    this.limitTime = time
  }

  getLimitTime(): number {
    return this.limitTime
  }

  getBagType(): number {
    return this.bagType
  }

  /** Makes the cells that show this item redraw it. */
  disEvent(): void {
    this.event(EventType.Item_One_Update)
  }

  getItemName(): string {
    return this.template?.name ?? ''
  }

  getQuality(): number {
    return this.template?.quality ?? 0
  }

  getQualityName(): string {
    return configHub.itemtemplateList.getQualityName(this.getQuality())
  }

  getCategoryName(): string {
    return this.template?.category_name ?? ''
  }

  getCategoryId(): number {
    return this.template?.category_id ?? 0
  }

  getItemDescribe(): string {
    return this.template?.description ?? ''
  }

  /** What `count` pills of this kind give the mount or the wing, and how many have been used. */
  getMountDes(count: number): string {
    const pill = configHub.wardrobeDyTemplateList.getInfo(this.tempId)
    if (!pill || !this.template) return this.getItemDescribe()
    const shown = Math.max(count, 1)
    const line = (name: string, value: string) => `${name}   <font color=${OnPaper.good}>+${value}</font>`
    const lines =
      pill.dyType === Pill.fixed
        ? pill.fixPropList.map(property => line(property.getName(), String(property.proValue * shown)))
        : pill.ratePropItemInfoList.map(property => line(property.getName(), `${(property.proValue * shown) / 100}%`))
    const used = dataHub.mountInfo.getItemInfo(pill.type).getPillCount(pill.dyType)
    return text(this.template.descriptionIdStr, lines.join('\n'), pill.useMax, used)
  }
}

/** Items that are only shown, numbered in their order. */
export const numberedItems = (amounts: readonly { itemId: number; count: number }[]): ItemInfo[] =>
  amounts.map(({ itemId, count }, i) => {
    const item = ItemInfo.of(itemId, count)
    item.id = i + 1
    return item
  })
