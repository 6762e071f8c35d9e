import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  AccumulatedRechargePanel: () => import('./accumulatedRechargePanel'),
  DailyDealTabView: () => import('./dailyDealTabView'),
  DailyDoublePanel: () => import('./dailyDoublePanel'),
  DailySalePanel: () => import('./dailySalePanel'),
  XinshouTehuiPanel: () => import('./xinshouTehuiPanel'),
}
