import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class MaterialCopyRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { materialCopyInfo: copies } = dataHub
    this.rule(R.materialCopy, P.materialCopyMainPanel, () => copies.hasRed(), [copies, E.Material_Copy_Count])
  }
}
