import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'

export default [
  { panel: 'shiKongMiJingRankPanel', params: () => dataHub.shiKongMiJingInfo.rankType },
  {
    panel: 'shiKongMiJingRankPanel',
    name: 'tower',
    prepare: hand => hand.command('tower', { floor: 0 }),
    params: () => dataHub.advancePrisonInfo.rankType,
  },
] satisfies Sample[]
