/*
 * Supplies sample openings for both panels of ways: the item with the most ways, a club coin, and
 * the strip after a turn of the page.
 */
import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'
import { configHub } from '#hubs'

function itemWithMostWays(): number {
  const items = configHub.itemtemplateList
  const waysOf = (id: number) => items.getPathDeployList(id).length
  // Only a greater count replaces the best, so the first of equals wins.
  return items.getAll().reduce((best, { id }) => (waysOf(id) > waysOf(best) ? id : best), items.getAll()[0].id)
}

export default [
  { panel: 'itemGetPathPanel', params: itemWithMostWays },
  { panel: 'itemGetPathPanel', name: 'few', params: () => ItemId.MONEY_ITEMID_CLUB_Coin },
  { panel: 'useItemGetPathPanel', params: itemWithMostWays },
  {
    panel: 'useItemGetPathPanel',
    name: 'paged',
    params: itemWithMostWays,
    async act(hand) {
      await hand.tap('MHJMJTyou')
      // The left arrow appears once the strip has left its start.
      await hand.until(() => hand.isShown('MHJMJTzuo'))
    },
  },
] satisfies Sample[]
