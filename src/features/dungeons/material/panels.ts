import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { MaterialCopyTemplateInfo } from './materialCopyTemplateList'

export const panels: PanelModules = {
  MaterialCopyMainPanel: () => import('./materialCopyMainPanel'),
  MaterialCopyInfoPanel: () => import('./materialFightPanels'),
  MaterialCopyWinPanel: () => import('./materialFightPanels'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    materialCopyInfoPanel: readonly [row: MaterialCopyTemplateInfo]
    materialCopyWinPanel: WinParams
  }
}
