import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  HeroAwakeningPanel: () => import('./heroAwakeningPanel'),
  HeroAwakeningSuccessPanel: () => import('./heroAwakeningSuccessPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    heroAwakeningPanel: undefined
    heroAwakeningSuccessPanel: undefined
  }
}
