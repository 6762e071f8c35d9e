import type { VideoInfo } from '#battle/replay/videoInfo'
import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ArenaAwardBasePanel: () => import('./screens/arenaAwardBasePanel'),
  ArenaAwardDayPanel: () => import('./screens/arenaAwardPanels'),
  ArenaAwardSeasonPanel: () => import('./screens/arenaAwardPanels'),
  ArenaLogsPanel: () => import('./screens/arenaLogsPanel'),
  ArenaMainPanel: () => import('./screens/arenaMainPanel'),
  ArenaRankPanel: () => import('./screens/arenaRankPanel'),
  ArenaWinFailPanel: () => import('./screens/arenaWinFailPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    arenaWinFailPanel: VideoInfo
  }
}
