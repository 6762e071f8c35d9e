import { configHub, dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { bestQuality, first, lowestTemplate, sortItems } from '../widgets/itemOrder'
import { FUSED } from './ringInfo'
import type { RingTemplateInfo } from './ringTemplateList'

/** Purposes of the panel that chooses a property. */
export const ChooserMode = { keep: 1, custom: 2 } as const
const MOST_SCANS = 1000

export const ringRowOf = (ring: ItemInfo): RingTemplateInfo => configHub.ringTemplateList.getTemp(ring.tempId)!

/** From this quality on, a fuse keeps chosen properties and a refine asks first. */
export const isWorthKeeping = (quality: number): boolean => quality >= configHub.conditionTemplateList.getRingKeepSkillQuality()

const isFree = (ring: ItemInfo) => !dataHub.ringInfo.getRingItemEquipedHero(ring.id)
const ringsBeside = (ring: ItemInfo | null) =>
  dataHub.itemInfoList.getItemList(configHub.itemtemplateList.BAG_TYPE_RING, ({ id }) => id !== ring?.id)

export const ringsToWear = (current: ItemInfo | null): ItemInfo[] =>
  sortItems(ringsBeside(current), [first(isFree), bestQuality, lowestTemplate, ring => ring.id])

export const fuseMaterials = (main: ItemInfo): ItemInfo[] =>
  ringsBeside(main)
    .filter(ring => ring.tempId === main.tempId && isFree(ring))
    .sort((a, b) => a.id - b.id)

export const oneKeyFusePool = (main: ItemInfo): ItemInfo[] => [
  ...ringsBeside(main).filter(ring => isFree(ring) && !isWorthKeeping(ring.getQuality())),
  main,
]

/** The new rings that result from fusing all rings in groups of five, without those that are fused again. */
export function oneKeyFusePlan(tempIds: readonly number[]): [tempId: number, count: number][] {
  const before = new Map<number, number>()
  for (const id of tempIds) before.set(id, (before.get(id) ?? 0) + 1)
  const counts = new Map(before)
  const targetOf = (tempId: number) => {
    const row = configHub.ringTemplateList.getTemp(tempId)
    return row && !isWorthKeeping(row.quality) ? row.update_item_id : 0
  }
  for (let scans = 1; ; scans++) {
    const found = [...counts].find(([id, count]) => count >= FUSED && targetOf(id))
    if (!found) break
    const [id, count] = found
    counts.set(id, count % FUSED)
    counts.set(targetOf(id), (counts.get(targetOf(id)) ?? 0) + Math.floor(count / FUSED))
    if (scans <= MOST_SCANS) continue
    console.error('the fuse chain of the ring table does not end')
    break
  }
  return [...counts].map(([id, count]): [number, number] => [id, count - (before.get(id) ?? 0)]).filter(([, made]) => made > 0)
}

/** The distinct properties of the rings, without those chosen for other keep slots. */
export function keepCandidates(rings: readonly ItemInfo[], kept: ReadonlyMap<number, number>, slot: number): number[] {
  const taken = [...kept].filter(([other]) => other !== slot).map(([, id]) => id)
  return [...new Set(rings.flatMap(ring => ring.ringPropertyList))].filter(id => id !== 0 && !taken.includes(id))
}

export function customCandidates(ring: ItemInfo): number[] {
  const taken = [...ring.ringPropertyList, ...dataHub.ringInfo.getRefineResultList(ring.id)]
  return configHub.ringPropertyTemplateList.getQualityList(ringRowOf(ring).quality).filter(id => !taken.includes(id))
}

export function refineCostOf(ring: ItemInfo, compares: boolean): [itemId: number, count: number] {
  const [itemId = 0, count = 0] = ringRowOf(ring).reset_items[0] ?? []
  return [itemId, compares ? 2 * count : count]
}
