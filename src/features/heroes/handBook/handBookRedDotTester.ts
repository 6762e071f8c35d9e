/*
 * Ties the red dots of the hero and artifact books to the book data: a rule joins a dot, its
 * panel, a check and the events after which the check may answer differently.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class HandBookRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { handBookInfo: books, heroInfoList } = dataHub
    // The first element sends the events that follow it.
    const changes = [books, E.HandBookAwardGet_Update, E.HandBookInfo_Update, E.HandBookInfo_Get] as const
    const news = [changes, [heroInfoList, E.HeroList_Update]] as const
    this.rule(R.heroHandBook, P.heroHandBookPanel, () => books.getRedState(), ...news)
    this.rule(R.artifactHandBook, P.artifactHandBoxPanel, () => books.getArtifactHandBookRed(), ...news)
  }
}
