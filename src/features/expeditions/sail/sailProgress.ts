import { ItemId } from '#config/items/itemId.table'
import { dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { ExpeditionsText } from '../expeditionsText.table'
import { canClaim } from './sailInfo'
import { copyRow, sailSettings } from './sailRules'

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
  const isPassed = copies.get(lastCopyId())?.isPassed ?? true
  const isAtEnd = isPassed && lastCopyId() >= sailSettings().copyCount
  if (isPassed && !isAtEnd) return [ExpeditionsText.sailOn]
  const unclaimed = [...copies.values()].filter(({ stars, claimedStars }) => stars > claimedStars)
  const claimable = unclaimed.find(canClaim)
  if (claimable) return [ExpeditionsText.boxWaits, claimable.copyId]
  const lastTier = (copyId: number) => copyRow(copyId).getBoxes().at(-1)![0]
  if (unclaimed.some(({ copyId, stars }) => stars < lastTier(copyId))) return [ExpeditionsText.starsMissing]
  const hasOpenBox = unclaimed.some(({ copyId, claimedStars }) => claimedStars < lastTier(copyId))
  return [!hasOpenBox && isAtEnd ? ExpeditionsText.allSeasDone : ExpeditionsText.sailOn]
}
