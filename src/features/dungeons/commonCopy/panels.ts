import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  CommonCopyInfoPanel: () => import('./commonCopyInfoPanel'),
  CommonCopyMainPanel: () => import('./commonCopyMainPanel'),
  CommonCopySweepPanel: () => import('./commonCopySweepPanel'),
  CommonCopyWinPanel: () => import('./commonCopyWinPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** The copy group. */
    commonCopyInfoPanel: number
    commonCopySweepPanel: number
    commonCopyWinPanel: WinParams
  }
}
