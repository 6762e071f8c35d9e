/*
 * Maps the name of each panel class to a function that imports its module, so the code of a panel
 * is loaded only when that function is called. `satisfies` checks the map yet keeps its exact keys
 * for the declaration below.
 */
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  SevenDayStandardPanel: () => import('./sevenDays/sevenDayStandardPanel'),
  SevenLoginPanel: () => import('./sevenDays/sevenLoginPanel'),
  CumulativeRechargeGiftPanel: () => import('./recharge/cumulativeRechargeGiftPanel'),
  JitianGiftPanel: () => import('./recharge/jitianGiftPanel'),
  LimitTimeSkinPanel: () => import('./recharge/limitTimeSkinPanel'),
  DailyAttendancePanel: () => import('./attendance/dailyAttendancePanel'),
  RiskHandbookPanel: () => import('./handbook/riskHandbookPanel'),
  AccumulatedTreasurePanel: () => import('./gifts/accumulatedTreasurePanel'),
  CreateRoleGiftPanel: () => import('./gifts/createRoleGiftPanel'),
} satisfies PanelModules

/**
 * Merged into the interface of that module, so a panel added to the map needs no second entry
 * here.
 */
declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
