import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  SettingPanel: () => import('./settingPanel'),
  EcoProPanel: () => import('./ecoProPanel'),
}
