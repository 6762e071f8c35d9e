import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  TongGuanZhanLingBuyPanel: () => import('./tongGuanZhanLingBuyPanel'),
  TongGuanZhanLingPanel: () => import('./tongGuanZhanLingPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** Type 1 is the reminder after the log-in. */
    tongGuanZhanLingBuyPanel: { type: number } | undefined
  }
}
