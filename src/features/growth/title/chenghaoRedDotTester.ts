import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dots of the title ladder and of the honorific titles. Dots of a closed system do not change until a gate opens it. */
export class ChenghaoRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { advancePrisonInfo, chenghaoInfo, selfPlayerInfo, titleInfo } = dataHub
    this.watch(titleInfo, [EventType.Title_RedDot_Update], this.updateTitleLevelRed)
    this.watch(advancePrisonInfo, [EventType.Advance_Prison_Info, EventType.Advance_Prison_Count], this.checkTitleLevelRed)
    this.watch(chenghaoInfo, [EventType.Chenghao_RedDot_Update], this.updateChenghaoRed)
    this.watch(chenghaoInfo, [EventType.Chenghao_BagRedDot_Update], this.updateChenghaoBagRed)
    for (const look of [this.updateTitleLevelRed, this.updateChenghaoRed, this.updateChenghaoBagRed])
      this.watch(selfPlayerInfo, [EventType.Gate_Update], look)
  }

  private updateTitleLevelRed(): void {
    if (isSystemOpen(PanelId.titlePanel)) this.show(RedDot.titleUp, dataHub.titleInfo.hasRed())
  }

  private checkTitleLevelRed(): void {
    if (isSystemOpen(PanelId.titlePanel)) dataHub.titleInfo.updateRed()
  }

  private updateChenghaoRed(): void {
    if (isSystemOpen(PanelId.chenghaoPanel)) this.show(RedDot.chenghao, dataHub.chenghaoInfo.hasRed())
  }

  private updateChenghaoBagRed(): void {
    if (isSystemOpen(PanelId.chenghaoPanel)) this.show(RedDot.chenghaoBag, dataHub.chenghaoInfo.hasBagRed())
  }
}
