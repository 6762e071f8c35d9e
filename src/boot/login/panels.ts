import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  StartLoginPanel: () => import('./startLoginPanel'),
  ServersSelectPanel: () => import('./serversSelectPanel'),
}
