import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  GourmetSupplyPanel: () => import('./gourmetSupplyPanel'),
  GourmetSupplySkillTips: () => import('./gourmetSupplySkillTips'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** `index` is the place of the skill's cell on the leader's screen. */
    gourmetSupplySkillTips: [skillId: number, actType: number, isAction: boolean, index: number]
  }
}
