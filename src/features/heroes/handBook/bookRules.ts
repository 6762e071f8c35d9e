import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { configHub, dataHub } from '#hubs'

export const HERO_BOOK = 1
export const ARTIFACT_BOOK = 2
/** `claimed` of an entry that was reached but not activated yet. */
export const NOT_CLAIMED = -1
const FIRST_AIM = 20
const AIM_STEP = 50

/** The player's progress on the score track of a book. `isReady`: a mark can be claimed; the last one only ends the track. */
export function trackOf(type: number) {
  const { handBookInfo: info } = dataHub
  const { handBookTemplateList: marks } = configHub
  const score = info.bookScoreList.get(type) ?? 0
  const claimed = info.getCurrentIndexByType(type)
  const aim = marks.getAimScoreByIndex(type, claimed)
  const isLast = aim >= marks.getMaxScoreByType(type)
  const isReached = score >= aim
  const lastAim = marks.getLastAimScoreByIndex(type, claimed)
  return { score, claimed, aim, lastAim, isLast, isReached, isReady: isReached && !isLast }
}

/** The bar shows only the present step of the track. */
export function shownScore(score: number, aim: number): [score: number, aim: number] {
  if (aim === FIRST_AIM) return [Math.min(score, FIRST_AIM), FIRST_AIM]
  if (aim >= AIM_STEP) return [score < aim ? score % AIM_STEP : AIM_STEP, AIM_STEP]
  return [score, aim]
}

export const entryOf = (heroId: number) => dataHub.handBookInfo.getBookListStateByHeroId(HERO_BOOK, heroId)

export const bookHeroes = (): RoleTemplateInfo[] =>
  configHub.roleTemplateList
    .getBagList()
    .flatMap(id => configHub.roleTemplateList.getInfo(id) ?? [])
    .filter(role => role.isBookShow)

const tieBreak = (a: RoleTemplateInfo, b: RoleTemplateInfo) =>
  b.quality - a.quality || a.career - b.career || a.magPhyType - b.magPhyType || a.id - b.id

/** Claimable entries first, new ones at the top; heroes without an entry last, sorted by their fragments. */
export function bookOrder(a: RoleTemplateInfo, b: RoleTemplateInfo): number {
  const [first, second] = [entryOf(a.id), entryOf(b.id)]
  const { itemInfoList: bag } = dataHub
  if (!first && !second) return bag.getItemCount(b.itemId) - bag.getItemCount(a.itemId) || tieBreak(a, b)
  if (!first || !second) return first ? -1 : 1
  const [claimedA, claimedB] = [first.haveGetQua ?? 0, second.haveGetQua ?? 0]
  const [openA, openB] = [(first.highQua ?? 0) - claimedA, (second.highQua ?? 0) - claimedB]
  if (openA > 0 && openB > 0) return Number(claimedB === NOT_CLAIMED) - Number(claimedA === NOT_CLAIMED) || tieBreak(a, b)
  if (openA === 0 && openB === 0) return b.quality - a.quality || claimedA - claimedB
  return openB - openA
}
