import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels: PanelModules = {
  TalentMainPanel: () => import('./talentMainPanel'),
  TalentUpgradePanel: () => import('./talentUpgradePanel'),
  TalentTuPoSkillPanel: () => import('./talentTuPoSkillPanel'),
  TalentTuPoSuccessPanel: () => import('./talentTuPoSuccessPanel'),
}

declare module '#ui/panels/panelClasses' {
  /** Show types are those of `TalentInfo`. */
  interface PanelParams {
    talentMainPanel: [showType: number, roleId: number, hero?: HeroItemInfo | null]
    talentUpgradePanel: [showType: number, roleId: number, groupId: number, isTop: boolean]
    talentTuPoSkillPanel: [hero: HeroItemInfo | null, stepIndex: number, totalLevel: number, roleId: number, showType: number]
    talentTuPoSuccessPanel: [hero: HeroItemInfo, stepIndex: number]
  }
}
