import type { Sample } from '#boot/dev/sample'
import { BagType } from './bagRules'

export default [
  ...Object.entries(BagType).map(
    ([name, bagType]): Sample => ({ panel: 'bagPanel', name, params: () => [bagType], restMs: 2500 }),
  ),
  {
    panel: 'bagPanel',
    name: 'empty',
    account: 'new',
    prepare: hand => hand.command('gate', { gate: 5 }),
    params: () => [BagType.rings],
  },
] satisfies Sample[]
