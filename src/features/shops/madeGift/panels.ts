import type { PanelModules } from '#ui/panels/panelClasses'
import type { MadeGiftPlaceInfo } from '../offers/madeGiftInfo'

export const panels: PanelModules = {
  MadeGiftChoosePanel: () => import('./madeGiftChoosePanel'),
  MadeGiftTabView: () => import('./madeGiftTabView'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    madeGiftChoosePanel: MadeGiftPlaceInfo
  }
}
