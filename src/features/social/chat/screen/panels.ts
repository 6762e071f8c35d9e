import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  ChatBasePanel: () => import('./chatBasePanel'),
  ChatPanel: () => import('./chatPanel'),
  ChatGuildPanel: () => import('./chatPanel'),
}
