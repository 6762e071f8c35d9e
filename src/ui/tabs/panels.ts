import type { PanelModules } from '../panels/panelClasses'

export const panels: PanelModules = {
  BaseTabPanel: () => import('./baseTabPanel'),
}
