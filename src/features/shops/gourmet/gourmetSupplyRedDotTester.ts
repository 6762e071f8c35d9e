import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class GourmetSupplyRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { gourmetSupplyInfo: foods, itemInfoList } = dataHub
    const news = [
      [foods, E.GourmetSupply_Info],
      [itemInfoList, E.ItemList_Update],
    ] as const
    this.rule(R.gourmetSupply, P.gourmetSupplyPanel, () => foods.hasRed(), ...news)
    this.recount(() => foods.sendRedUpdate(), ...news)
  }
}
