import type { PanelModules } from '../panels/panelClasses'

export const panels: PanelModules = {
  FunctionPreviewPanel: () => import('./functionPreviewPanel'),
}
