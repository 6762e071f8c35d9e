import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  RankBasePanel: () => import('./rankBasePanel'),
  RankTabView: () => import('./rankTabView'),
}
