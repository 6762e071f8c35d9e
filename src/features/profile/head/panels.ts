import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  TouxiangBasePanel: () => import('./touxiangBasePanel'),
  TouxiangTabView: () => import('./lookPicker'),
  TouxiangKuangTabView: () => import('./lookPicker'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
