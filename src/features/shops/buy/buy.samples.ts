/*
 * Sample openings of the purchase panels, two of them followed by a tap. In the parameters of the
 * upgrade stone, 9999 is the maximum, null the unused pay type and 1 the count type.
 */
import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'
import { ShopType } from '../shop/shopType'

export default [
  { panel: 'buyPanel', params: () => [101, 3] },
  { panel: 'buyPanel', name: 'tooDear', params: () => [ShopType.wishCardTempId], act: hand => hand.tap('layer1/btn5') },
  { panel: 'buyGetPanel', params: () => [ShopType.upgradeStoneTempId, 9999, null, 1] },
  { panel: 'buyGetPanel', name: 'copper', params: () => [ItemId.MONEY_ITEMID_COOPER] },
  { panel: 'autoBuyPanel', params: () => [ShopType.Shop_Gold, 1], act: hand => hand.tap('itemList/#1/check') },
] satisfies Sample[]
