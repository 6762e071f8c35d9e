import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  TouxiangBasePanel: () => import('./touxiangBasePanel'),
  TouxiangTabView: () => import('./lookPicker'),
  TouxiangKuangTabView: () => import('./lookPicker'),
}
