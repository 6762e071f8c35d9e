import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  GateOutlinePanel: () => import('./gateOutlinePanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    gateOutlinePanel: readonly [gateBefore: number, secondsAway: number, awards: readonly (readonly number[])[]]
  }
}
