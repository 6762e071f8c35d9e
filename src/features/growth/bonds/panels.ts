import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  FetterSystemTabView: () => import('./fetterSystemTabView'),
  FetterUpgradePanel: () => import('./fetterUpgradePanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    fetterUpgradePanel: [bondId: number]
  }
}
