import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  BagPanel: () => import('./bagPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** The bag type of the tab to show. */
    bagPanel: readonly number[] | undefined
  }
}
