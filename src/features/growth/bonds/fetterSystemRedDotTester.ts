import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class FetterSystemRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { fetterSystemInfo: bonds, heroInfoList } = dataHub
    const news = [
      [bonds, E.FetterSys_InfoUpdate],
      [heroInfoList, E.HeroList_Update],
    ] as const
    this.rule(R.fetterSystem, P.fetterSystemTabView, () => bonds.hasRed(), ...news)
  }
}
