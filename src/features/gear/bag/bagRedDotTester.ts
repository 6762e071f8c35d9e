import { EventType as E } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dots of the bag's tabs, and those of new avatars and avatar frames. */
export class BagRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { collectionInfo, equipInfoList, gemInfoList, itemInfoList, selfPlayerInfo, settingInfo } = dataHub
    this.watch(itemInfoList, [E.ItemList_PackRedDot], this.lookAtTabs)
    this.watch(equipInfoList, [E.Artifact_Red_Update], this.lookAtTabs)
    this.watch(gemInfoList, [E.Gem_RedDot_Update], this.lookAtTabs)
    this.watch(settingInfo, [E.Head_RedDot_Update], () => {
      this.show(RedDot.head, settingInfo.getHeadRedDot())
      this.show(RedDot.headKuang, settingInfo.getHeadKuangRedDot())
    })
    this.watch(selfPlayerInfo, [E.Gate_Update], () => {
      itemInfoList.checkPackRedDot()
      collectionInfo.checkRedDot()
    })
  }

  private lookAtTabs(): void {
    const { equipInfoList, gemInfoList, itemInfoList } = dataHub
    this.show(RedDot.bagPackReadDot, itemInfoList.getPackRedDot())
    this.show(RedDot.bagArtifactRedDot, equipInfoList.getArtifactBagRedDot())
    this.show(RedDot.bagGemRedDot, gemInfoList.getBagGemTabRedDot())
  }
}
