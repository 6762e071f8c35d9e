import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ShiKongMiJingPanel: () => import('./screens/shiKongMiJingPanel'),
  ShiKongMiJingFloorAwardPanel: () => import('./screens/shiKongMiJingFloorAwardPanel'),
  ShiKongMiJingFirstPassPanel: () => import('./screens/shiKongMiJingFirstPassPanel'),
  ShiKongMiJingInfoPanel: () => import('./screens/shiKongMiJingInfoPanel'),
  ShiKongMiJingWinPanel: () => import('./screens/realmWinPanels'),
  ShiKongMiJingWinTwoPanel: () => import('./screens/realmWinPanels'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    shiKongMiJingInfoPanel: readonly [floor: number, isNext?: boolean]
    shiKongMiJingWinPanel: WinParams
    shiKongMiJIngWinTwoPanel: WinParams
  }
}
