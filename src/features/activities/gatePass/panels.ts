import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  TongGuanZhanLingBuyPanel: () => import('./tongGuanZhanLingBuyPanel'),
  TongGuanZhanLingPanel: () => import('./tongGuanZhanLingPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** Type 1 = opened as a reminder after the log-in. */
    tongGuanZhanLingBuyPanel: { type: number } | undefined
  }
}
