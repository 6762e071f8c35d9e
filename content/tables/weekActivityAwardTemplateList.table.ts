import { WeekActivityAwardTemplateInfo } from '../../src/features/activities/week/weekActivityAwardTemplateList'
import { allPrizes } from './activities/prizes'
import type { SampleTable } from './sample'

// Other tables name their sets of awards while they are imported.
export default {
  row: WeekActivityAwardTemplateInfo,
  get rows() {
    return allPrizes()
  },
} satisfies SampleTable
