import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  ChaozhiBasePanel: () => import('./chaozhiBasePanel'),
  ChaozhiGiftPanel: () => import('./chaozhiGiftPanel'),
  FirstRechargePanel: () => import('./firstRechargePanel'),
  HeroTehuiPanel: () => import('./heroTehuiPanel'),
  PigGiftPanel: () => import('./pigGiftPanel'),
}
