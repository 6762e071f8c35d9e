/*
 * Maps the two settings panels to loaders that import them on demand, and registers their names.
 */
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  SettingPanel: () => import('./settingPanel'),
  EcoProPanel: () => import('./ecoProPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
