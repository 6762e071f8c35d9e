import type { PanelModules } from '../panels/panelClasses'

export const panels: PanelModules = {
  DialogTipPanel: () => import('./dialogTipPanel'),
  SkillTips: () => import('./skillTips'),
}
