import type { PanelModules } from '#ui/panels/panelClasses'
import type { MissionItemInfo } from './missionInfoList'

export const panels: PanelModules = {
  MissionBasePanel: () => import('./missionBasePanel'),
  MissionDailyPanel: () => import('./missionDailyPanel'),
  MissionAchievementPanel: () => import('./missionAchievementPanel'),
  MainTaskTip: () => import('./mainTaskTip'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    mainTaskTip: MissionItemInfo
  }
}
