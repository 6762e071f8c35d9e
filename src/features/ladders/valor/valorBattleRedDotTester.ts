import { EventType } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class ValorBattleRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.valorBattleInfo, [EventType.ValorBattle_UpdateTicket, EventType.ValorBattle_UpdateRed], this.look)
  }

  private look(): void {
    this.show(RedDot.valorBattle, dataHub.valorBattleInfo.hasRed())
  }
}
