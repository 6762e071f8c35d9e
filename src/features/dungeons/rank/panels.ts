import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ShiKongMiJingRankPanel: () => import('./shiKongMiJingRankPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The rank type of the tower or of the secret realm. */
    shiKongMiJingRankPanel: number
  }
}
