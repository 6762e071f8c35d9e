import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  DaiBiPanel: () => import('./daiBiPanel'),
  GoldShopPanel: () => import('./goldShopPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
