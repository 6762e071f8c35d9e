import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  GongMingTuJianPanel: () => import('./gongMingTuJianPanel'),
  GongMingLookPanel: () => import('./gongMingLookPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    gongMingLookPanel: [heroId: number, isFromCatalogue?: boolean]
  }
}
