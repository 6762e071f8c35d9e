import type { PanelModules } from '../panels/panelClasses'
import type { DialogParams } from './tipsManager'

export const panels = {
  DialogTipPanel: () => import('./dialogTipPanel'),
  SkillTips: () => import('./skillTips'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    dialogTipPanel: DialogParams
    skillTips: [showType: number, skillGroupId: number, actType: number, isAction: boolean, bgSkinType: number]
  }
}
