import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroUpStagePreview: () => import('./heroUpStagePreview'),
  HeroUpStageReturnPanel: () => import('./heroUpStageReturnPanel'),
  HeroUpgradeReturnView: () => import('./heroUpgradeReturnView'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** A hero's template id, or 0 for the leader. */
    heroUpStagePreview: number
    heroUpStageReturnPanel: number
    heroUpgradeReturnView: number
  }
}
