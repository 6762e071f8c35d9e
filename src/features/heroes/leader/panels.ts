import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  RoleInfoBasePanel: () => import('./roleInfoBasePanel'),
  RoleUpgradePanel: () => import('./roleUpgradePanel'),
}
