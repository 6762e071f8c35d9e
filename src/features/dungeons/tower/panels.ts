/*
 * Ties the names of the tower's panels to functions that import their modules on demand, so
 * listing a screen here does not load it. The declarations below merge the names and parameters
 * into the shared panel types.
 */
import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { AdvancePrisonTemplateInfo } from './advancePrisonTemplateList'

export const panels = {
  AdvancePrisonMainPanel: () => import('./screens/advancePrisonMainPanel'),
  AdvancePrisonNextPanel: () => import('./screens/advancePrisonNextPanel'),
  AdvancePrisonInfoPanel: () => import('./screens/advancePrisonInfoPanel'),
  AdvancePrisonWinPanel: () => import('./screens/advancePrisonWinPanel'),
  AdvancePrisonBuyTicketPanel: () => import('./screens/advancePrisonBuyTicketPanel'),
  AdvancePrisonRecordPanel: () => import('./screens/advancePrisonRecordPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    advancePrisonInfoPanel: readonly [floor: number, passedInBase?: number]
    advancePrisonWinPanel: WinParams
    /**
     * The power is the floor's full recommended one; the record panel takes the row's percentage
     * of it itself.
     */
    advancePrisonRecordPanel: readonly [row: AdvancePrisonTemplateInfo, power: number]
  }
}
