import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { bestQuality, first, highestLevel, lowestTemplate, sortItems } from '../widgets/itemOrder'

export const ArtifactTipType = { equipment: 1, display: 2 } as const

/** The row of an artifact's level, or of the level `above` levels higher. */
export const artifactRowOf = ({ tempId, level }: ItemInfo, above = 0) =>
  configHub.artifactTemplateList.getTemp(tempId, level + above)

export const isTopArtifact = ({ tempId, level }: ItemInfo): boolean => level >= configHub.artifactTemplateList.getMaxLevel(tempId)

/** Copies needed for the next level; null at the highest. An unworn artifact of level 1 does not count as its own copy. */
export function copiesFor(artifact: ItemInfo): { have: number; need: number } | null {
  const need = configHub.artifactTemplateList.getCopiesToRise(artifact.tempId, artifact.level)
  if (need === null) return null
  const itself = artifact.level === 1 && artifact.equippedHeroId === 0 ? 1 : 0
  return { have: dataHub.equipInfoList.getArtifactMatCount(artifact.tempId) - itself, need }
}

/** Every artifact except the hero's own; unworn ones come first. */
export function artifactsToChoose(heroId: number): ItemInfo[] {
  const others = dataHub.itemInfoList.getItemList(
    configHub.itemtemplateList.BAG_TYPE_ARTIFACT,
    item => item.equippedHeroId !== heroId,
  )
  return sortItems(others, [first(item => item.equippedHeroId === 0), bestQuality, highestLevel, lowestTemplate])
}
