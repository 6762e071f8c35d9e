import { EventType as E } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

export class HandBookRedDotTester extends RedDotTester {
  override initEvent(): void {
    const events = [E.HandBookAwardGet_Update, E.HandBookInfo_Update, E.HandBookInfo_Get]
    this.watch(dataHub.handBookInfo, events, this.updateHandBookRedDot)
    this.watch(dataHub.heroInfoList, [E.HeroList_Update], this.updateHandBookRedDot)
  }

  private updateHandBookRedDot(): void {
    this.show(RedDot.heroHandBook, dataHub.handBookInfo.getRedState())
    this.show(RedDot.artifactHandBook, dataHub.handBookInfo.getArtifactHandBookRed())
  }
}
