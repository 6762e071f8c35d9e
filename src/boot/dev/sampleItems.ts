import { configHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'

/** `count` different items in growing amounts, for samples of panels that show awards. */
export const sampleItems = (count: number): ItemInfo[] =>
  configHub.itemtemplateList
    .getAll()
    .slice(0, count)
    .map((template, i) => ItemInfo.of(template.id, 5 * 3 ** (i % 12)))
