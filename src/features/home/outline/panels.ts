import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  GateOutlinePanel: () => import('./gateOutlinePanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    gateOutlinePanel: readonly [gateBefore: number, secondsAway: number, awards: readonly (readonly number[])[]]
  }
}
