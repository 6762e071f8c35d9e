import type { Sample } from '#boot/dev/sample'
import { DAY_SEC } from '#core/time/durations'

export default [
  { panel: 'touxiangTabView', prepare: hand => hand.command('give', { item: 1302003, count: 1 }), restMs: 4000 },
  {
    panel: 'touxiangKuangTabView',
    async prepare(hand) {
      await hand.command('give', { item: 1303003, count: 1 })
      await hand.command('look', { id: 4005, seconds: 3.5 * DAY_SEC })
    },
    act: hand => hand.tap('itemList/#0/#0'),
  },
] satisfies Sample[]
