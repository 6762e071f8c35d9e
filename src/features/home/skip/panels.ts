import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  SkipGatePanel: () => import('./skipGatePanel'),
  SkipResultPanel: () => import('./skipResultPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    skipGatePanel: undefined
    skipResultPanel: readonly [gateBefore: number, gateAfter: number, awards: readonly (readonly number[])[]]
  }
}
