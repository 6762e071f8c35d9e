import { configHub } from '#hubs'
import type { Amount } from '../gear/bag'

// Each release numbers its awards anew, so an award that a player has chosen is saved by its goods.

export function goodsOf(award: number): Amount {
  const { item_id: itemId, amount: count } = configHub.awardTemplateList.getItem(award)!
  return { itemId, count }
}

/** The award with these goods among those that are offered now. */
export const awardWith = (offered: readonly number[], goods: Amount | undefined): number | undefined =>
  offered.find(award => {
    const { itemId, count } = goodsOf(award)
    return goods?.itemId === itemId && goods.count === count
  })
