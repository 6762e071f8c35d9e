/*
 * Loads the preview panel's module on demand and types its parameters as undefined.
 */
import type { PanelModules } from '../panels/panelClasses'

export const panels: PanelModules = {
  FunctionPreviewPanel: () => import('./functionPreviewPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    functionPreviewPanel: undefined
  }
}
