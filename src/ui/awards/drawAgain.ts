import { AwardGetType } from '#config/items/awardGetType.table'
import { ItemId } from '#config/items/itemId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'

/** A way to draw again. */
interface Draw {
  /** Tickets, cards or eggs that are left. */
  count: number
  draw(times: number): void
  /** How often the second button draws. */
  times?: number
  right?: number
  closes?: boolean
}

export interface DrawButton {
  text: string
  x: number
  onClick(): void
  /** The panel closes with the click. */
  closes?: boolean
}

const timesText = (times: number) => text(SharedText.drawAgain, times)

const CENTRE = 146
const LEFT = -14
const RIGHT = 300

/** How many boxes or eggs one button opens at once. */
export const boxBatch = (count: number) => (count >= 50 ? 50 : Math.min(count, 10))

function drawOf(findType: number, getType: number): Draw {
  const { itemInfoList, eggHouseInfo, wishBoxInfo } = dataHub
  if (findType === wishBoxInfo.WISHBOX_FIND_TYPE)
    return { count: itemInfoList.getItemCount(ItemId.WISH_BOX_CARD), draw: drawWishCards, closes: true }
  if (getType === AwardGetType.Type_StarPatternChouJiang) {
    const count = itemInfoList.getItemCount(ItemId.STARPATTERN_CHOUJIANG_ID)
    return { count, draw: times => managerHub.starPatternMessageSender.sendChouJiang(times), right: 328 }
  }
  const count = eggHouseInfo.getItemCountByFindType(findType)
  const times = findType === eggHouseInfo.curFindType ? boxBatch(count) : 10
  return { count, draw: eggs => managerHub.eggHouseMessageSender.sendFind(findType, eggs), times }
}

function drawWishCards(times: number): void {
  if (dataHub.itemInfoList.isItemEnough(ItemId.WISH_BOX_CARD, times, true)) managerHub.wishBoxMessageSender.drawWishCard(times)
}

/** The buttons below what a draw gave: none, one or two. */
export function drawButtons(findType: number, getType: number): DrawButton[] {
  const { count, draw, times = 10, right = RIGHT, closes } = drawOf(findType, getType)
  if (count < 1) return []
  const first = { text: timesText(1), x: count < 10 ? CENTRE : LEFT, onClick: () => draw(1), closes }
  if (count < 10) return [first]
  return [first, { text: timesText(times), x: right, onClick: () => draw(times) }]
}

export function blindBoxButtons(): DrawButton[] {
  const count = dataHub.blindBoxInfo.getCurSecelectCount()
  const open = (times: number) => managerHub.blindBoxMessageSender.sendChou(times)
  if (count <= 0) return [{ text: text(SharedText.done), x: CENTRE, onClick() {}, closes: true }]
  const first = { text: timesText(1), x: count < 2 ? CENTRE : LEFT, onClick: () => open(1) }
  if (count < 2) return [first]
  return [first, { text: timesText(boxBatch(count)), x: RIGHT, onClick: () => open(boxBatch(count)) }]
}
