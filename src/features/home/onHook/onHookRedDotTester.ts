import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class OnHookRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { onHookInfo: idle } = dataHub
    this.rule(R.hook, P.onHookPanel, () => idle.isMaxAward(), [idle, E.OnHook_Info, E.OnHook_AwardState])
  }
}
