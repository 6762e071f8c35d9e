/*
 * Lights the tower's red dot while a box waits to be claimed or, below the top floor, ten tickets
 * are held, testing again on info and count events.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class AdvancePrisonRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { advancePrisonInfo: tower } = dataHub
    const news = [tower, E.Advance_Prison_Info, E.Advance_Prison_Count] as const
    this.rule(R.advancePrison, P.advancePrisonMainPanel, () => tower.hasRed(), news)
  }
}
