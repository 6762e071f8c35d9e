import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'

export default [
  { panel: 'heroInfoBasePanel', open: hand => hand.open('heroUpgradePanel', 122) },
  { panel: 'heroUpgradePanel', params: () => [101, 1] },
  { panel: 'heroUpgradePanel', name: 'partner', params: () => [153, 1] },
  { panel: 'heroUpgradePanel', name: 'linked', params: () => [146, 1] },
  { panel: 'heroUpgradePanel', name: 'new', account: 'new', params: () => 0 },
  { panel: 'heroDetailPanel', params: () => ({ info: dataHub.heroInfoList.getHeroItemInfo(122)! }) },
] satisfies Sample[]
