import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  StartLoginPanel: () => import('./startLoginPanel'),
  ServersSelectPanel: () => import('./serversSelectPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    startLoginPanel: undefined
    /** `noClose`: the player has no server any more and must choose one. */
    serversSelectPanel: { noClose?: boolean } | undefined
  }
}
