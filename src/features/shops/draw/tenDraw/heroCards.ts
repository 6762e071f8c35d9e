import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

/** Text id: the gate at which a slot can be kept. */
export const GATE_AHEAD = 10000790

/** The role template of the hero on a card. */
export const heroOf = (card: ItemInfo): number | undefined => configHub.itemtemplateList.getTemp(card.tempId)?.scriptArr[0]
