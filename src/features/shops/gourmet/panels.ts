import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  GourmetSupplyPanel: () => import('./gourmetSupplyPanel'),
  GourmetSupplySkillTips: () => import('./gourmetSupplySkillTips'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** `index` is the position of the skill's cell on the leader's screen. */
    gourmetSupplySkillTips: [skillId: number, actType: number, isAction: boolean, index: number]
  }
}
