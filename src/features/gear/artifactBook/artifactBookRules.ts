import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { UIConst } from '#config/panels/uiConst'
import { ARTIFACT_BOOK } from '#features/heroes/handBook/bookRules'
import { configHub, dataHub } from '#hubs'

export const ALL_QUALITIES = 0
const STARS_PER_TIER = 5

/** The highest level reached and the last level whose score was claimed; both 0 without an entry. */
export function progressOf(itemId: number): { reached: number; claimed: number; canClaim: boolean } {
  const entry = dataHub.handBookInfo.getBookListStateByHeroId(ARTIFACT_BOOK, itemId)
  return { reached: entry?.highQua ?? 0, claimed: Math.max(entry?.haveGetQua ?? 0, 0), canClaim: entry?.canGet() ?? false }
}

/** The artifacts of the book, claimable ones first. */
export function bookArtifacts(quality: number): ItemTemplateInfo[] {
  const rankOf = ({ id }: ItemTemplateInfo) => {
    const { reached, claimed, canClaim } = progressOf(id)
    return 4 * Number(canClaim) + 2 * Number(reached > 0 && claimed === 0) + Number(claimed > 0)
  }
  return configHub.artifactTemplateList
    .getIdList()
    .flatMap(id => configHub.itemtemplateList.getTemp(id) ?? [])
    .filter(item => quality === ALL_QUALITIES || item.quality === quality)
    .sort((a, b) => rankOf(b) - rankOf(a) || b.quality - a.quality || b.id - a.id)
}

/** The pictures of the five stars at a level. Stars that are not lit yet show the tier below. */
export function starSkins(level: number): string[] {
  const lit = level > 0 ? level % STARS_PER_TIER || STARS_PER_TIER : 0
  return Array.from({ length: STARS_PER_TIER }, (_, i) => UIConst.getHeroGridStarName(i < lit ? level : Math.max(level - lit, 0)))
}
