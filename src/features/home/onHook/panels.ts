import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  OnHookPanel: () => import('./onHookPanel'),
  UpHookTimePanel: () => import('./upHookTimePanel'),
  FriendHelpPanel: () => import('./friendHelpPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    onHookPanel: undefined
    upHookTimePanel: undefined
    friendHelpPanel: undefined
  }
}
