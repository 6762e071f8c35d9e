import type { PanelModules } from '#ui/panels/panelClasses'
import type { IslandWarAwardTemplateInfo } from './islandWarAwardTemplateList'

export const panels = {
  IslandwarDuanAwardPanel: () => import('./screens/islandwarDuanAwardPanel'),
  IslandwarFightLogPanel: () => import('./screens/islandwarFightLogPanel'),
  IslandwarFightPanel: () => import('./screens/islandwarFightPanel'),
  IslandwarFirstPanel: () => import('./screens/islandwarFirstPanel'),
  IslandwarMainPanel: () => import('./screens/islandwarMainPanel'),
  IslandwarSeasonAwardPanel: () => import('./screens/islandwarSeasonAwardPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    islandwarDuanAwardPanel: readonly IslandWarAwardTemplateInfo[]
  }
}
