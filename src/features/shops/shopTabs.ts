import { PanelId as P } from '#config/panels/panelId.table'
import { dataHub } from '#hubs'

export const shopTabs = {
  [P.xinshouTehuiPanel]: () => dataHub.xinshouTehuiInfo.getIsOpen(),
  [P.douDouCatTabView]: () => dataHub.wishBoxInfo.isDouMaoOpen(),
  [P.daiBiPanel]: () => dataHub.shopInfo.isOpenDaiBi(),
  [P.accumulatedRechargePanel]: () => dataHub.activityInfo.isAccmulatedRechargeOpen(),
}
