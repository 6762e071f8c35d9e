import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  TimeLimitGiftPanel: () => import('./timeLimitGiftPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
