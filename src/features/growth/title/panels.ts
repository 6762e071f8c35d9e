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
    /** If `endBefore` is above 0, an active title was extended; it is the earlier end in seconds of server time. */
    chenghaoResultPanel: readonly [id: number, endBefore?: number]
  }
}
