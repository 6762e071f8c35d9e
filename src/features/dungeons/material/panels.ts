import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { MaterialCopyTemplateInfo } from './materialCopyTemplateList'

export const panels = {
  MaterialCopyMainPanel: () => import('./materialCopyMainPanel'),
  MaterialCopyInfoPanel: () => import('./materialFightPanels'),
  MaterialCopyWinPanel: () => import('./materialFightPanels'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    materialCopyInfoPanel: readonly [row: MaterialCopyTemplateInfo]
    materialCopyWinPanel: WinParams
  }
}
