/*
 * Registers the two research panels with loaders that import their modules on demand, and types
 * the tips panel's group id parameter.
 */
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ResearchSkillPanel: () => import('./researchSkillPanel'),
  ResearchSkillTips: () => import('./researchSkillTips'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    researchSkillTips: readonly [groupId: number]
  }
}
