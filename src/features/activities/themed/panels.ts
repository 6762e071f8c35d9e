import type { PanelModules } from '#ui/panels/panelClasses'

const promotions = () => import('./starPatternActivityPanel')
const taskPages = () => import('./starPatternTaskPanel')
const dailyPacks = () => import('./witchExpressPanel')

export const panels = {
  StarPatternActivityPanel: promotions,
  ShenBingLiQiPanel: promotions,
  StarPatternTaskPanel: taskPages,
  ShenqiTaskPanel: taskPages,
  MountsActTaskPanel: taskPages,
  WingActTaskPanel: taskPages,
  ElfActTaskPanel: taskPages,
  WitchExpressPanel: dailyPacks,
  MountGiftAwardPanel: dailyPacks,
  GemGiftPanel: () => import('./gemGiftPanel'),
  ShuangziActivityPanel: () => import('./shuangziActivityPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
