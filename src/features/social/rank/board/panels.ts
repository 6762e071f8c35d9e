import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  RankBasePanel: () => import('./rankBasePanel'),
  RankTabView: () => import('./rankTabView'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
