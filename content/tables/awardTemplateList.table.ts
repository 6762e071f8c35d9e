import { AwardTemplateInfo } from '../../src/config/awardTemplateList'
import { allAwards } from './awards'
import type { SampleTable } from './sample'

// The other tables name their awards while they are imported; the rows are asked for when the file is written.
export default {
  row: AwardTemplateInfo,
  get rows() {
    return allAwards()
  },
} satisfies SampleTable
