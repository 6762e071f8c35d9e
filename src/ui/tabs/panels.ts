/*
 * Loads the tab host on demand and adds its name to the shared panel types.
 */
import type { PanelModules } from '../panels/panelClasses'

export const panels = {
  BaseTabPanel: () => import('./baseTabPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
