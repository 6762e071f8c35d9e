import { PanelId as P } from '#config/panels/panelId.table'
import { dataHub } from '#hubs'
import { activitiesOf, activityPages, type ListPage, promotionOf } from './week/activityPages'
import { ActivityTypeId as A, type Pass } from './week/activityTypeId.table'

/** The levels of the adventure handbook are listed on a panel that is no tab. */
const pages = [...activityPages.values(), ...activitiesOf('pass').filter(({ list }) => !list)]

function hasTab(row: ListPage | Pass): boolean {
  const { activityInfo, islandwarInfo, progressAwardInfo } = dataHub
  if (row.war === 'island') return islandwarInfo.getTianYuZhengBaPanelOpen(row.page)
  // For the farm's pass the open system is enough.
  if (row.war === 'farm') return row.kind === 'pass' || activityInfo.getZhuangyuanPanelOpen(row.page)
  if (row.kind === 'pass') return progressAwardInfo.isOpen(row.type)
  return row.kind !== 'targets' || !row.onlyFirstRun || activityInfo.isFirstRun(promotionOf(row)!.type)
}

export const activityTabs = {
  ...Object.fromEntries(pages.map(row => [row.page, () => hasTab(row)])),
  [P.starPatternTaskPanel]: () => dataHub.activityInfo.getLeftTime(A.Type_StarPatternTaskActivity) > 0,
  [P.boxEasterEggTabView]: () => dataHub.activityInfo.getEasterEggIsOpen(A.Week_boxEasterEgg),
  [P.wishEasterEggTabView]: () => dataHub.activityInfo.getEasterEggIsOpen(A.Week_WishEasterEgg),
}
