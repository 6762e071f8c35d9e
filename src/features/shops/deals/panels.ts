import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  AccumulatedRechargePanel: () => import('./accumulatedRechargePanel'),
  DailyDealTabView: () => import('./dailyDealTabView'),
  DailyDoublePanel: () => import('./dailyDoublePanel'),
  DailySalePanel: () => import('./dailySalePanel'),
  XinshouTehuiPanel: () => import('./xinshouTehuiPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
