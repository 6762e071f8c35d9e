import type { HeroItemInfo } from '#state/heroItemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  TalentMainPanel: () => import('./talentMainPanel'),
  TalentUpgradePanel: () => import('./talentUpgradePanel'),
  TalentTuPoSkillPanel: () => import('./talentTuPoSkillPanel'),
  TalentTuPoSuccessPanel: () => import('./talentTuPoSuccessPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  /** Show types are the `TYPE_` constants of `TalentInfo`. */
  interface PanelParams {
    talentMainPanel: [showType: number, roleId: number, hero?: HeroItemInfo | null]
    /** `level` is that of a tree which is not the player's own. */
    talentUpgradePanel: [showType: number, roleId: number, groupId: number, isTop: boolean, level?: number]
    talentTuPoSkillPanel: [hero: HeroItemInfo | null, stepIndex: number, totalLevel: number, roleId: number, showType: number]
    talentTuPoSuccessPanel: [hero: HeroItemInfo, stepIndex: number]
  }
}
