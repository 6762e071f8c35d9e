import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  FriendBasePanel: () => import('./friendBasePanel'),
  FriendTabView: () => import('./friendTabView'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
