import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'
import { ActivityTypeId as A } from '../week/activityTypeId.table'

export default [
  { panel: 'targetFloatTip', params: () => [dataHub.activityInfo.getTargetInfoByType(A.Week_WishAchieve)!, 0], restMs: 300 },
] satisfies Sample[]
