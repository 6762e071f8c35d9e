import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  HeroAwakeningPanel: () => import('./heroAwakeningPanel'),
  HeroAwakeningSuccessPanel: () => import('./heroAwakeningSuccessPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    heroAwakeningPanel: undefined
    heroAwakeningSuccessPanel: undefined
  }
}
