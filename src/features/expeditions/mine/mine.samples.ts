/*
 * Lists samples of the mine's window and of two card and gift panels, each optionally brought into
 * its state by a dev command first.
 */
import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { productAt } from '#features/payments/pack/packProduct'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'

/**
 * 101 and 103 must stand above 102 and 104: `chestCorner` then finds the same upper left cell from
 * each.
 */
const rows = [
  [0, 0, 1, 11, 4, 1],
  [1, 0, 12, 101, 103, 2],
  [0, 0, 0, 102, 104, 13],
  [2, 0, 3, 1, 1, 15],
  [0, 0, 5, 14, 2, 1],
  [0, 16, 1, 1, 17, 4],
]
const prepare = (hand: Hand) => hand.command('mine', { rows })

export default [
  { panel: 'mineMainPanel', prepare },
  { panel: 'mineMainPanel', name: 'cart', prepare, act: hand => hand.tap('center/car2') },
  { panel: 'gardenActivityGiftPanel' },
  { panel: 'gardenMonthlyCardPanel' },
  {
    panel: 'gardenMonthlyCardPanel',
    name: 'held',
    prepare: hand => hand.command('pay', { product: productAt(RechargeFamily.Type_GardenMonthlyCard)?.id }),
  },
] satisfies Sample[]
