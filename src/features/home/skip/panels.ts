import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  SkipGatePanel: () => import('./skipGatePanel'),
  SkipResultPanel: () => import('./skipResultPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    skipGatePanel: undefined
    skipResultPanel: readonly [gateBefore: number, gateAfter: number, awards: readonly (readonly number[])[]]
  }
}
