import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  HeroUpStagePreview: () => import('./heroUpStagePreview'),
  HeroUpStageReturnPanel: () => import('./heroUpStageReturnPanel'),
  HeroUpgradeReturnView: () => import('./heroUpgradeReturnView'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** A hero's template id, or 0 for the leader. */
    heroUpStagePreview: number
    heroUpStageReturnPanel: number
    heroUpgradeReturnView: number
  }
}
