import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  RenamePanel: () => import('./renamePanel'),
  RedemptionCodePanel: () => import('./redemptionCodePanel'),
}
