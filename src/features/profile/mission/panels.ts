import type { PanelModules } from '#ui/panels/panelClasses'
import type { MissionItemInfo } from './missionInfoList'

export const panels = {
  MissionBasePanel: () => import('./missionBasePanel'),
  MissionDailyPanel: () => import('./missionDailyPanel'),
  MissionAchievementPanel: () => import('./missionAchievementPanel'),
  MainTaskTip: () => import('./mainTaskTip'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    mainTaskTip: MissionItemInfo
  }
}
