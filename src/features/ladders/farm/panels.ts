import type { VideoInfo } from '#battle/replay/videoInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { FarmPlayerInfo } from './farmInfos'
import type { FarmTemplateInfo } from './farmTemplateList'

export const panels = {
  FarmAchievePanel: () => import('./records/farmAchievePanel'),
  FarmAfkAwardPanel: () => import('./screens/farmAfkAwardPanel'),
  FarmAfkSpeedPanel: () => import('./screens/farmAfkSpeedPanel'),
  FarmAwardPanel: () => import('./records/farmTabHosts'),
  FarmAwardTabView: () => import('./records/farmAwardTabView'),
  FarmDetailPanel: () => import('./screens/farmDetailPanel'),
  FarmListPanel: () => import('./screens/farmListPanel'),
  FarmLogPanel: () => import('./records/farmLogPanel'),
  FarmMainPanel: () => import('./screens/farmMainPanel'),
  FarmPopPanel: () => import('./screens/farmPopPanel'),
  FarmPvpInfoPanel: () => import('./screens/farmPvpInfoPanel'),
  FarmRankPanel: () => import('./records/farmTabHosts'),
  FarmRankTabView: () => import('./records/farmRankTabView'),
  FarmWinPanel: () => import('./screens/farmWinPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    farmDetailPanel: readonly [farm: FarmTemplateInfo]
    farmPvpInfoPanel: readonly [defender: FarmPlayerInfo, farmId: number]
    farmWinPanel: readonly [record: VideoInfo | null]
  }
}
