import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class ArenaRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { arenaInfo } = dataHub
    this.rule(R.arenaFight, P.arenaMainPanel, () => arenaInfo.getShowRed(), [arenaInfo, E.Arena_FreeTimes])
  }
}
