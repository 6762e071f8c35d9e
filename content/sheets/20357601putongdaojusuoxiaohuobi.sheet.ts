import { ItemId } from '#config/items/itemId.table'
import { plainObject } from '../paint/objects'
import money from '../tables/items/money'
import { type ItemPicture, smallItem } from './items.table'
import type { SharedSheet } from './sheet'

/** Small pictures of money and of what is counted like it, by item id. */
export default {
  pictures: () => ({
    ...Object.fromEntries(money.map(({ id, pic }) => [id, smallItem(pic as ItemPicture, 52)])),
    [ItemId.TITLE_ITEM_ID]: smallItem('rankBadge', 52),
    islandwarrank: plainObject('podium-winner', 'gold', 52, { ink: 2.6 }),
    islandwarclow: plainObject('crossed-swords', 'steel', 52, { ink: 2.6 }),
  }),
} satisfies SharedSheet
