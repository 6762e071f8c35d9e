import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  AdventureTripPanel: () => import('./adventureTripPanel'),
  AdventureTripAwardPanel: () => import('./adventureTripAwardPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
