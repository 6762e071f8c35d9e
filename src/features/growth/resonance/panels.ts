import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  GongMingTuJianPanel: () => import('./gongMingTuJianPanel'),
  GongMingLookPanel: () => import('./gongMingLookPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    gongMingLookPanel: [heroId: number, isFromCatalogue?: boolean]
  }
}
