/*
 * Lists sample openings of the research panels, with tips for groups 11 and 32.
 */
import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'researchSkillPanel' },
  { panel: 'researchSkillTips', params: () => [11] },
  { panel: 'researchSkillTips', name: 'locked', params: () => [32] },
] satisfies Sample[]
