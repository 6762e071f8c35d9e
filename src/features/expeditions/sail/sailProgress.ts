import { ItemId } from '#config/items/itemId.table'
import { dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { canClaim } from './sailInfo'
import { copyRow, sailSettings } from './sailRules'

export const NO_PASSES_TEXT = 10001064
const SAIL_ON_TEXT = 10001104

/** The conditions fulfilled against a pirate of the open copy. */
export const metAgainst = (pirateIndex: number): readonly number[] =>
  dataHub.sailInfo.currentShipList?.get(pirateIndex)?.met ?? []
export const isBeaten = (pirateIndex: number): boolean => metAgainst(pirateIndex).length > 0
export const isInReach = (pirateIndex: number): boolean => pirateIndex === 1 || isBeaten(pirateIndex - 1)
export const passesLeft = (): number => sailSettings().passesPerDay - dataHub.sailInfo.currentPassTimes
/** Whether the player has no pass left for this pirate. Pirates that were beaten before cost no pass. */
export const lacksPass = (pirateIndex: number): boolean => passesLeft() <= 0 && !isBeaten(pirateIndex)

export const firstWinAward = (): ItemInfo => ItemInfo.of(ItemId.MONEY_ITEMID_BALANCE, sailSettings().firstWinAward)

export function isCopyOpen(copyId: number): boolean {
  const copies = dataHub.sailInfo.totalInfoList
  return copyId === 1 || copies.has(copyId) || !!copies.get(copyId - 1)?.isPassed
}

/** The highest copy number with a record, or 0. */
export const lastCopyId = (): number => Math.max(0, ...dataHub.sailInfo.totalInfoList.keys())

/** The captain's advice: a text id with its argument. */
export function advice(): readonly [textId: number, copyId?: number] {
  const copies = dataHub.sailInfo.totalInfoList
  if (copies.get(lastCopyId())?.isPassed ?? true) return [SAIL_ON_TEXT]
  const unclaimed = [...copies.values()].filter(({ stars, claimedStars }) => stars > claimedStars)
  const claimable = unclaimed.find(canClaim)
  if (claimable) return [10001105, claimable.copyId]
  const lastTier = (copyId: number) => copyRow(copyId).getBoxes().at(-1)![0]
  if (unclaimed.some(({ copyId, stars }) => stars < lastTier(copyId))) return [10001106]
  const hasOpenBox = unclaimed.some(({ copyId, claimedStars }) => claimedStars < lastTier(copyId))
  return [!hasOpenBox && lastCopyId() >= sailSettings().copyCount ? 10001107 : SAIL_ON_TEXT]
}
