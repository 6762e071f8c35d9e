import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  ResearchSkillPanel: () => import('./researchSkillPanel'),
  ResearchSkillTips: () => import('./researchSkillTips'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    researchSkillTips: readonly [groupId: number]
  }
}
