import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

/** The role template of the hero on a card. */
export const heroOf = (card: ItemInfo): number | undefined => configHub.itemtemplateList.getTemp(card.tempId)?.scriptArr[0]
