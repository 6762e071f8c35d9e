import { EventType } from '#config/eventType.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { AwardBlock } from '#state/itemLayout'
import type { BlindBoxMessage } from './messages'

const KINDS = 5
/** Tells the award popup to show buttons to open more boxes. */
const BOXES = 3

/** Five kinds of boxes, and the score for opening them. */
export class BlindBoxInfo extends EventDispatcherBase {
  /** Item of the first kind; the other kinds have the next ids. */
  readonly _baseTempId = 1500001
  noUseScore = 0
  curAwardIndex = 0
  selectIndex = 0
  itemInfoList: ItemInfo[] = []
  /** Number of boxes in the bag. */
  hasRedDot = 0
  /** Whether the player has looked at the boxes since the log-in. */
  firstOpenBlindBoxPanel = false

  blindBoxInfoReturn({ score, awardIndex }: Infer<typeof BlindBoxMessage>): void {
    this.noUseScore = score
    this.curAwardIndex = awardIndex
    this.event(EventType.BlindBox_Info_Update)
  }

  blindBoxChouReturn(won: AwardBlock): void {
    const { itemInfoList, heroInfoList } = dataHub.itemInfoList.praseGetHeroItemData(won)
    this.itemInfoList = itemInfoList
    dataHub.gains.show({ arr: itemInfoList, type: BOXES, heroList: heroInfoList })
    this.event(EventType.BlindBox_Chou_Update)
  }

  checkHasRedDot(): void {
    let count = 0
    for (let kind = 0; kind < KINDS; kind++) count += Math.max(0, dataHub.itemInfoList.getItemCount(this._baseTempId + kind))
    if (count === this.hasRedDot) return
    this.hasRedDot = count
    this.event(EventType.BlindBox_RedDot)
  }

  setSelectIndex(index: number): void {
    this.selectIndex = index
  }

  getSelectIndex(): number {
    return this.selectIndex
  }

  getCurSecelectCount(): number {
    return dataHub.itemInfoList.getItemCount(this._baseTempId + this.selectIndex)
  }

  getNoUseScore(): number {
    return this.noUseScore
  }

  getCurAwardIndex(): number {
    return this.curAwardIndex
  }

  clear(): void {
    clearFields(this)
  }
}
