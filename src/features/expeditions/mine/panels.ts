/*
 * Maps panel names to functions that import their modules on demand, and adds these names to the
 * shared panel types.
 */
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  GardenActivityGiftPanel: () => import('./offers/gardenActivityGiftPanel'),
  GardenMonthlyCardPanel: () => import('./offers/gardenMonthlyCardPanel'),
  MineMainPanel: () => import('./screen/mineMainPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
