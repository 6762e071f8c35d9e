import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  BagPanel: () => import('./bagPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The bag type of the tab to show. */
    bagPanel: readonly number[] | undefined
  }
}
