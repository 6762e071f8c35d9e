import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  GardenActivityGiftPanel: () => import('./offers/gardenActivityGiftPanel'),
  GardenMonthlyCardPanel: () => import('./offers/gardenMonthlyCardPanel'),
  MineMainPanel: () => import('./screen/mineMainPanel'),
}
