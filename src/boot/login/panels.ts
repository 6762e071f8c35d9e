import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  StartLoginPanel: () => import('./startLoginPanel'),
  ServersSelectPanel: () => import('./serversSelectPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    startLoginPanel: undefined
    /** `noClose`: the player has no server any more and must choose one. */
    serversSelectPanel: { noClose?: boolean } | undefined
  }
}
