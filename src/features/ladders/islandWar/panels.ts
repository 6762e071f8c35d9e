import type { PanelModules } from '#ui/panels/panelClasses'
import type { IslandWarAwardTemplateInfo } from './islandWarAwardTemplateList'

export const panels: PanelModules = {
  IslandwarDuanAwardPanel: () => import('./screens/islandwarDuanAwardPanel'),
  IslandwarFightLogPanel: () => import('./screens/islandwarFightLogPanel'),
  IslandwarFightPanel: () => import('./screens/islandwarFightPanel'),
  IslandwarFirstPanel: () => import('./screens/islandwarFirstPanel'),
  IslandwarMainPanel: () => import('./screens/islandwarMainPanel'),
  IslandwarSeasonAwardPanel: () => import('./screens/islandwarSeasonAwardPanel'),
}

declare module '#ui/panels/panelClasses' {
  interface PanelParams {
    islandwarDuanAwardPanel: readonly IslandWarAwardTemplateInfo[]
  }
}
