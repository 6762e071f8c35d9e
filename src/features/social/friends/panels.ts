import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  FriendBasePanel: () => import('./friendBasePanel'),
  FriendTabView: () => import('./friendTabView'),
}
