/*
 * Maps panel names to loaders that import a panel's module on demand, and adds those names to
 * BuiltPanels.
 */
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  RenamePanel: () => import('./renamePanel'),
  RedemptionCodePanel: () => import('./redemptionCodePanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
