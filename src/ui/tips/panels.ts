import type { PanelModules } from '../panels/panelClasses'
import type { DialogParams } from './tipsManager'

export const panels: PanelModules = {
  DialogTipPanel: () => import('./dialogTipPanel'),
  SkillTips: () => import('./skillTips'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    dialogTipPanel: DialogParams
    skillTips: [showType: number, skillGroupId: number, actType: number, isAction: boolean, bgSkinType: number]
  }
}
