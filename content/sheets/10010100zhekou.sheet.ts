import { burstWith } from '../paint/symbols'
import type { SharedSheet } from './sheet'

/** Discount tags by number: 3 means 30 % of the price, 0 means free. */
export default {
  pictures: () => ({
    0: burstWith('赠', 'green'),
    ...Object.fromEntries([1, 2, 3, 4, 5, 6, 7, 8, 9].map(tenths => [tenths, burstWith(`${tenths}折`)])),
  }),
} satisfies SharedSheet
