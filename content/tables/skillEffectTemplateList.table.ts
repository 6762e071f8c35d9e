import { SkillEffectTemplateInfo } from '../../src/config/battle/skillEffectTemplateList'
import { allLooks } from './battle/presentation'
import type { SampleTable } from './sample'

// Skills name their looks while they are imported.
export default {
  row: SkillEffectTemplateInfo,
  get rows() {
    return allLooks()
  },
} satisfies SampleTable
