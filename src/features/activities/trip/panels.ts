import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  AdventureTripPanel: () => import('./adventureTripPanel'),
  AdventureTripAwardPanel: () => import('./adventureTripAwardPanel'),
}
