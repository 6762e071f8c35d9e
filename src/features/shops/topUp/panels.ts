import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  DaiBiPanel: () => import('./daiBiPanel'),
  GoldShopPanel: () => import('./goldShopPanel'),
}
