import type { PanelModules } from '../panels/panelClasses'

export const panels: PanelModules = {
  ItemGetPathPanel: () => import('./itemGetPathPanel'),
  UseItemGetPathPanel: () => import('./useItemGetPathPanel'),
}
