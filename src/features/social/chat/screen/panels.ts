import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ChatBasePanel: () => import('./chatBasePanel'),
  ChatPanel: () => import('./chatPanel'),
  ChatGuildPanel: () => import('./chatPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
