import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'

export default [
  { panel: 'goldShopPanel', prepare: hand => hand.command('pay', { product: 1002 }) },
  { panel: 'daiBiPanel', prepare: hand => hand.command('pay', { product: 52001 }) },
  {
    panel: 'dialogTipPanel',
    name: 'vouchers',
    prepare: hand => hand.command('give', { item: ItemId.DAIBIQUAN_ID, count: 1000 }),
    async open(hand) {
      await hand.open('goldShopPanel')
      await hand.tap('itemList/~￥648')
    },
  },
] satisfies Sample[]
