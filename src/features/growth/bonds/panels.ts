import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  FetterSystemTabView: () => import('./fetterSystemTabView'),
  FetterUpgradePanel: () => import('./fetterUpgradePanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    fetterUpgradePanel: [bondId: number]
  }
}
