import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'
import { farmPhase, isFarmOpen } from './farmRules'

/** What the server tells of the farm war: output, lost defence, tip. Between the fighting windows nothing can be done about it. */
export class FarmRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { farmInfo: war } = dataHub
    const news = [war, E.Common_RedDot_Update, E.Farm_Open_Time] as const
    for (const [i, redDotId] of [R.farmAfkAward, R.farmFailLog, R.farmTip].entries())
      this.rule(redDotId, P.farmMainPanel, () => (war.serverRed[i] ?? false) && isFarmOpen(farmPhase()), news)
  }
}
