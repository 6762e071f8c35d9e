import type { ItemInfo } from '#state/itemInfo'

/** Items with a lower key come first. */
export type SortKey = (item: ItemInfo) => number

export const first =
  (test: (item: ItemInfo) => unknown): SortKey =>
  item =>
    test(item) ? 0 : 1
export const descending =
  (key: SortKey): SortKey =>
  item =>
    -key(item)

export const bestQuality = descending(item => item.getQuality())
export const highestLevel = descending(item => item.level)
export const lowestTemplate: SortKey = item => item.tempId

/** Sorts by the first key that differs; equal items keep their order. */
export function sortItems(items: readonly ItemInfo[], keys: readonly SortKey[]): ItemInfo[] {
  return items
    .map(item => ({ item, ranks: keys.map(key => key(item)) }))
    .sort((a, b) => {
      const at = a.ranks.findIndex((rank, i) => rank !== b.ranks[i])
      return at < 0 ? 0 : a.ranks[at] - b.ranks[at]
    })
    .map(({ item }) => item)
}
