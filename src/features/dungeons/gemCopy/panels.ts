import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  GemCopyInfoPanel: () => import('./gemCopyInfoPanel'),
  GemCopyMainPanel: () => import('./gemCopyMainPanel'),
  GemCopyWinPanel: () => import('./gemCopyWinPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    gemCopyWinPanel: WinParams
  }
}
