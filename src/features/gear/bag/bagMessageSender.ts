import type { Infer } from '#core/binary/layout'
import { configHub, dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { ItemInfo } from '#state/itemInfo'
import { GearText } from '../gearText.table'
import {
  type BagEntry,
  BagExchangeRequest,
  BagInfoMessage,
  BagInfoRequest,
  BagItemDateMessage,
  BagMoveRequest,
  BagSelectUseRequest,
  BagTipsMessage,
  BagUseRequest,
  SkinActiveMessage,
  SkinActiveRequest,
  SkinSelectMessage,
  SkinSelectRequest,
  TipKind,
} from './messages'
import { obtainedItem } from './obtainedItem'

/** Type of the award popup without the view of a draw. */
const PLAIN_AWARDS = 2

/** Keeps the bag equal to the server's, sends the use of items, and handles hero skins. */
export class BagMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(BagInfoMessage, this.updateBagInfo)
    this.receive(BagItemDateMessage, this.updateItemDate)
    this.receive(BagTipsMessage, this.onGetItemTips)
    this.receive(SkinActiveMessage, this.onRoleSkinActive)
    this.receive(SkinSelectMessage, this.onRoleSkinSelect)
  }

  sendUseItem(bagType: number, id: number, count: number): void {
    this.send(BagUseRequest, { bagType, id, count })
  }

  sendUseChooseItem(bagType: number, id: number, choices: readonly (readonly [awardId: number, count: number])[]): void {
    this.send(BagSelectUseRequest, { bagType, id, choices: choices.map(([awardId, count]) => ({ awardId, count })) })
  }

  sendActiveFashion(skinId: number): void {
    this.send(SkinActiveRequest, { skinId })
  }

  /** Skin 0 is the hero's default look. */
  sendSelectFashion(heroId: number, skinId: number): void {
    this.send(SkinSelectRequest, { heroId, skinId })
  }

  requestBagInfo(bagType: number): void {
    this.send(BagInfoRequest, { bagType })
  }

  sendMoveBagItem(bagType: number, id: number, place: number): void {
    this.send(BagMoveRequest, { bagType, id, place })
  }

  sendExchangeBagItem(id: number, templateId: number, count: number): void {
    this.send(BagExchangeRequest, { id, templateId, count })
  }

  private updateBagInfo({ bagType, entries }: Infer<typeof BagInfoMessage>): void {
    for (const entry of entries)
      if (entry.item) this.updateEntry(entry, bagType)
      else dataHub.itemInfoList.removeItem(entry.id)
    dataHub.itemInfoList.checkEventTick(bagType)
    if (bagType === configHub.itemtemplateList.BAG_TYPE_ARTIFACT) dataHub.equipInfoList.onItemUpdate()
  }

  private updateEntry({ id, item }: BagEntry, bagType: number): void {
    const record = new ItemInfo()
    record.id = id
    record.isExist = true
    record.parserBytes(item!)
    if (record.template) dataHub.itemInfoList.updateItem(record, bagType)
  }

  private updateItemDate({ dates }: Infer<typeof BagItemDateMessage>): void {
    for (const { id, time } of dates) dataHub.itemInfoList.getItemInfo(id)?.setLimitTime(time)
  }

  private onGetItemTips({ source, entries }: Infer<typeof BagTipsMessage>): void {
    if (managerHub.newlyGuideManager.getIsInGuide()) return
    const arr: ItemInfo[] = []
    const heroList: HeroItemInfo[] = []
    const mergeList: (ItemInfo | HeroItemInfo)[] = []
    for (const entry of entries) {
      if (entry.kind === TipKind.hero) {
        const hero = dataHub.heroInfoList.getHeroItemInfo(entry.templateId!)
        if (!hero) continue
        heroList.push(hero)
        mergeList.push(hero)
        continue
      }
      const shown = obtainedItem(entry)
      arr.push(shown)
      mergeList.push(shown)
    }
    dataHub.gains.show({ arr, type: PLAIN_AWARDS, heroList, mergeList, getType: source })
  }

  private onRoleSkinActive({ flag, skinIds }: Infer<typeof SkinActiveMessage>): void {
    const { fashionActiveList } = dataHub.heroInfoList
    // Each connection brings the whole list again.
    fashionActiveList.push(...skinIds.filter(id => !fashionActiveList.includes(id)))
    if (flag === 1)
      for (const id of skinIds)
        if (id !== 0)
          managerHub.tipsManager.showFloatDesc(GearText.skinActivated, configHub.roleTemplateList.getInfo(id)?.name ?? '')
    dataHub.heroInfoList.fashionActiveUpdate()
  }

  private onRoleSkinSelect({ heroId, skinId }: Infer<typeof SkinSelectMessage>): void {
    dataHub.heroInfoList.getHeroItemInfo(heroId)?.updateSkin(skinId)
  }
}
