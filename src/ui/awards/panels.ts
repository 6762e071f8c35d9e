import type { PanelModules } from '../panels/panelClasses'

export const panels: PanelModules = {
  GetItemPanel: () => import('./getItemPanel'),
  AwardsTipPanel: () => import('./awardsTipPanel'),
  PreviewAwardPanel: () => import('./previewAwardPanel'),
}
