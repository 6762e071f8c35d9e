import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  RoleInfoBasePanel: () => import('./roleInfoBasePanel'),
  RoleUpgradePanel: () => import('./roleUpgradePanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
