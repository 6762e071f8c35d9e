import { SkillTemplateInfo } from '../../src/config/battle/skillTemplateList'
import { allSkills } from './battle/skill'
import type { SampleTable } from './sample'
import './battle/kits'

// Gear, talents and others make skills of their own while they are imported.
export default {
  row: SkillTemplateInfo,
  get rows() {
    return allSkills()
  },
} satisfies SampleTable
