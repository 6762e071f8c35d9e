import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  GardenMonthlyCardPanel: () => import('./offers/gardenMonthlyCardPanel'),
  MineMainPanel: () => import('./screen/mineMainPanel'),
}
