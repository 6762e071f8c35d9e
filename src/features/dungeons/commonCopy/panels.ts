import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  CommonCopyInfoPanel: () => import('./commonCopyInfoPanel'),
  CommonCopyMainPanel: () => import('./commonCopyMainPanel'),
  CommonCopySweepPanel: () => import('./commonCopySweepPanel'),
  CommonCopyWinPanel: () => import('./commonCopyWinPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The copy group. */
    commonCopyInfoPanel: number
    commonCopySweepPanel: number
    commonCopyWinPanel: WinParams
  }
}
