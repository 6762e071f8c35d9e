import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ClubMainPanel: () => import('./clubMainPanel'),
  ClubListPanel: () => import('./join/clubListPanel'),
  ClubCreatePanel: () => import('./settings/clubCreatePanel'),
  ClubEditorNamePanel: () => import('./settings/clubEditorPanels'),
  ClubEditorNoticePanel: () => import('./settings/clubEditorPanels'),
  ClubInfoBasePanel: () => import('./pages/clubInfoBasePanel'),
  ClubInfoPanel: () => import('./pages/clubInfoPanel'),
  ClubMemberPanel: () => import('./pages/clubMemberPanel'),
  ClubApplyPanel: () => import('./pages/clubApplyPanel'),
  ClubLogPanel: () => import('./pages/clubLogPanel'),
  ClubSkillPanel: () => import('./skill/clubSkillPanel'),
} satisfies PanelModules

/** `Open_Type_Create` or `Open_Type_Edit` of `ClubInfo`. */
export type OpenType = [openType: number]

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    clubCreatePanel: OpenType
    clubEditorNamePanel: OpenType
    clubEditorNoticePanel: OpenType
    clubSkillPanel: [career: number, groupId: number] | undefined
  }
}
