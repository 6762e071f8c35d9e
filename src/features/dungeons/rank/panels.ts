import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  ShiKongMiJingRankPanel: () => import('./shiKongMiJingRankPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** The rank type of the tower or of the secret realm. */
    shiKongMiJingRankPanel: number
  }
}
