import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'goldShopPanel', prepare: hand => hand.command('pay', { product: 1002 }) },
  { panel: 'daiBiPanel', prepare: hand => hand.command('pay', { product: 52001 }) },
] satisfies Sample[]
