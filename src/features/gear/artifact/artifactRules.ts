import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { bestQuality, first, highestLevel, lowestTemplate, sortItems } from '../widgets/itemOrder'

export const ArtifactTipType = { equipment: 1, display: 2 } as const

/** The row of an artifact's level, or of the level `above` levels higher. */
export const artifactRowOf = ({ tempId, level }: ItemInfo, above = 0) =>
  configHub.artifactTemplateList.getTemp(tempId, level + above)

export const isTopArtifact = ({ tempId, level }: ItemInfo): boolean => level >= configHub.artifactTemplateList.getMaxLevel(tempId)

/** Every artifact except the hero's own; unworn ones come first. */
export function artifactsToChoose(heroId: number): ItemInfo[] {
  const others = dataHub.itemInfoList.getItemList(
    configHub.itemtemplateList.BAG_TYPE_ARTIFACT,
    item => item.equippedHeroId !== heroId,
  )
  return sortItems(others, [first(item => item.equippedHeroId === 0), bestQuality, highestLevel, lowestTemplate])
}
