import { dataHub } from '#hubs'
import { saleKinds } from './saleKinds.table'

export const saleTabs = Object.fromEntries(
  saleKinds.map(({ page }) => [page, () => dataHub.activityInfo.getXuanZhangTeMaiPanelOpen(page)]),
)
