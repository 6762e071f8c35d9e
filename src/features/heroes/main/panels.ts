import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroMainPanel: () => import('./heroMainPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
