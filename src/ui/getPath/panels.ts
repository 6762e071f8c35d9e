/*
 * Registers both panels by class name with imports that run on demand, and declares that each is
 * opened with a number.
 */
import type { PanelModules } from '../panels/panelClasses'

export const panels = {
  ItemGetPathPanel: () => import('./itemGetPathPanel'),
  UseItemGetPathPanel: () => import('./useItemGetPathPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** The item's template id. */
    itemGetPathPanel: number
    useItemGetPathPanel: number
  }
}
