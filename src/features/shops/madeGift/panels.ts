/*
 * Gives a loader with a dynamic import for each custom pack panel, and adds both panels to the
 * shared panel types.
 */
import type { PanelModules } from '#ui/panels/panelClasses'
import type { MadeGiftPlaceInfo } from '../offers/madeGiftInfo'

export const panels = {
  MadeGiftChoosePanel: () => import('./madeGiftChoosePanel'),
  MadeGiftTabView: () => import('./madeGiftTabView'),
} satisfies PanelModules

/**
 * Ties madeGiftChoosePanel to a MadeGiftPlaceInfo as its parameter.
 */
declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    madeGiftChoosePanel: MadeGiftPlaceInfo
  }
}
