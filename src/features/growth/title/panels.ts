import type { PanelModules } from '#ui/panels/panelClasses'
import type { IdParam } from '../outfit/idParam'

export const panels = {
  TitlePanel: () => import('./titlePanel'),
  TitleUpPanel: () => import('./titleUpPanel'),
  TitleDescPanel: () => import('./titleDescPanel'),
  TitleUpResultPanel: () => import('./titleUpResultPanel'),
  ChenghaoPanel: () => import('./chenghaoPanel'),
  ChenghaoResultPanel: () => import('./chenghaoResultPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The honorific to select. */
    chenghaoPanel: IdParam
    /** An end above 0, in seconds of server time, says that a running one was extended. */
    chenghaoResultPanel: readonly [id: number, endBefore?: number]
  }
}
