import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class ValorBattleRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { valorBattleInfo: ladder } = dataHub
    const news = [ladder, E.ValorBattle_UpdateTicket, E.ValorBattle_UpdateRed] as const
    this.rule(R.valorBattle, P.valorBattleMainPanel, () => ladder.hasRed(), news)
  }
}
