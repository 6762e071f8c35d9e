import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dots of the title ladder and of the honorific titles. */
export class ChenghaoRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { advancePrisonInfo, chenghaoInfo, titleInfo } = dataHub
    this.rule(R.titleUp, P.titlePanel, () => titleInfo.hasRed(), [titleInfo, E.Title_RedDot_Update])
    this.hear(advancePrisonInfo, [E.Advance_Prison_Info, E.Advance_Prison_Count], () => titleInfo.updateRed())
    this.rule(R.chenghao, P.chenghaoPanel, () => chenghaoInfo.hasRed(), [chenghaoInfo, E.Chenghao_RedDot_Update])
    this.rule(R.chenghaoBag, P.chenghaoPanel, () => chenghaoInfo.hasBagRed(), [chenghaoInfo, E.Chenghao_BagRedDot_Update])
  }
}
