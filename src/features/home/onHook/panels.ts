import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  OnHookPanel: () => import('./onHookPanel'),
  UpHookTimePanel: () => import('./upHookTimePanel'),
  FriendHelpPanel: () => import('./friendHelpPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    onHookPanel: undefined
    upHookTimePanel: undefined
    friendHelpPanel: undefined
  }
}
