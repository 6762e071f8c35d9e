import type { PanelModules } from '../panels/panelClasses'

export const panels: PanelModules = {
  ItemGetPathPanel: () => import('./itemGetPathPanel'),
  UseItemGetPathPanel: () => import('./useItemGetPathPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    /** The item's template id. */
    itemGetPathPanel: number
    useItemGetPathPanel: number
  }
}
