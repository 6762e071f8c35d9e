/*
 * Lists the loaders of the boss panels and adds their names and parameters to the shared panel
 * types. The imports in the map run when a loader is called, so a panel's module is not loaded
 * along with the list; the imports at the top are types and leave nothing at run time.
 */
import type { VideoInfo } from '#battle/replay/videoInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { BossFightResult } from './bossInfo'

/**
 * Here satisfies checks the loaders but keeps the exact keys, from which NamesOf takes the names
 * of the panels below.
 */
export const panels = {
  BossClubAwardPanel: () => import('./lists/bossAwardPanels'),
  BossDayAwardPanel: () => import('./lists/bossAwardPanels'),
  BossDCRankPanel: () => import('./lists/bossDCRankPanel'),
  BossListPanel: () => import('./lists/bossListPanel'),
  BossMainPanel: () => import('./main/bossMainPanel'),
  BossNewlogPanel: () => import('./fight/bossNewlogPanel'),
  BossWeekAwardPanel: () => import('./lists/bossAwardPanels'),
  BossWeekRankPanel: () => import('./lists/bossWeekRankPanel'),
  BossWinPanel: () => import('./fight/bossWinPanel'),
  VideoBossFightPanel: () => import('./fight/videoBossFightPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    bossDCRankPanel: readonly [kind: number, killedBossId: number | null]
    /** The index of a tab; -1 lets the screen choose. */
    bossMainPanel: readonly [tab: number] | undefined
    bossNewlogPanel: BossFightResult
    /** A list of awards means a club boss. */
    bossWinPanel: readonly [clubAwards: readonly ItemInfo[] | null, record?: VideoInfo | null, result?: BossFightResult | null]
    videoBossFightPanel: readonly [record: VideoInfo]
  }
}
