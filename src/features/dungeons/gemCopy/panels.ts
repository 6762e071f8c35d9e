import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  GemCopyInfoPanel: () => import('./gemCopyInfoPanel'),
  GemCopyMainPanel: () => import('./gemCopyMainPanel'),
  GemCopyWinPanel: () => import('./gemCopyWinPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    gemCopyWinPanel: WinParams
  }
}
