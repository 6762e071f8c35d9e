/*
 * Maps the leader copy's panel names to functions that import their modules on demand, and adds
 * these names and the panels' parameter types to the shared panel typings. `satisfies` checks the
 * shape but keeps the literal keys, from which `NamesOf` takes the names.
 */
import type { VideoInfo } from '#battle/replay/videoInfo'
import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { LeaderCopyItemTemplateInfo } from './leaderCopyItemTemplateList'
import type { LeaderCopyTemplateInfo } from './leaderCopyTemplateList'

/**
 * The win and the fail panel share this loader, as one module holds both.
 */
const results = () => import('./leaderCopyResultPanels')

export const panels = {
  LeaderCopyFailPanel: results,
  LeaderCopyInfoPanel: () => import('./leaderCopyInfoPanel'),
  LeaderCopyMainPanel: () => import('./leaderCopyMainPanel'),
  LeaderCopySelectTeamPanel: () => import('./leaderCopySelectTeamPanel'),
  LeaderCopySkillTip: () => import('./leaderCopySkillTip'),
  LeaderCopyWinPanel: results,
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    leaderCopyFailPanel: readonly [record: VideoInfo | null]
    leaderCopyInfoPanel: readonly [gate: LeaderCopyTemplateInfo]
    leaderCopySkillTip: readonly [item: LeaderCopyItemTemplateInfo]
    leaderCopyWinPanel: WinParams
  }
}
