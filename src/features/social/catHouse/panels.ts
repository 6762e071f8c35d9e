import type { WinParams } from '#features/home/result/winPanel'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { RobCatFoodItemInfo, RobCatFoodMyItemInfo } from './robCatFoodInfos'

export const panels = {
  CatHousePanel: () => import('./house/catHousePanel'),
  CatRoommatePanel: () => import('./house/catRoommatePanel'),
  CatHouseHelpPanel: () => import('./house/catHouseHelpPanel'),
  CatHouseLogBasePanel: () => import('./house/catHouseLogBasePanel'),
  CatHouseLogPanel: () => import('./house/catHouseLogPanel'),
  CatHouseInvitePanel: () => import('./house/catHouseInvitePanel'),
  RobCatFoodTabView: () => import('./raid/robCatFoodTabView'),
  RobCatFoodBuyTicketPanel: () => import('./raid/robCatFoodBuyTicketPanel'),
  MyCatFoodInfoPanel: () => import('./raid/myCatFoodInfoPanel'),
  GetCatFoodInfoPanel: () => import('./raid/takeFoodPanels'),
  RobCatFoodInfoPanel: () => import('./raid/takeFoodPanels'),
  RobCatFoodLogsPanel: () => import('./raid/robCatFoodLogsPanel'),
  RobCatFoodWinPanel: () => import('./raid/robCatFoodWinPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    catHouseHelpPanel: { type: number }
    myCatFoodInfoPanel: RobCatFoodMyItemInfo
    getCatFoodInfoPanel: RobCatFoodItemInfo
    robCatFoodInfoPanel: RobCatFoodItemInfo
    robCatFoodWinPanel: WinParams
  }
}
