import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ChaozhiBasePanel: () => import('./chaozhiBasePanel'),
  ChaozhiGiftPanel: () => import('./chaozhiGiftPanel'),
  FirstRechargePanel: () => import('./firstRechargePanel'),
  HeroTehuiPanel: () => import('./heroTehuiPanel'),
  PigGiftPanel: () => import('./pigGiftPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
