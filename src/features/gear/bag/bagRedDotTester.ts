import { EventType as E } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** The dots of the bag's tabs, and those of new avatars and avatar frames. */
export class BagRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { equipInfoList: gear, gemInfoList: gems, heroInfoList: heroes, itemInfoList: items, settingInfo: heads } = dataHub
    this.rule(R.bagPackReadDot, P.bagPanel, () => items.getPackRedDot(), [items, E.ItemList_PackRedDot])
    this.rule(R.bagArtifactRedDot, P.bagPanel, () => gear.getArtifactBagRedDot(), [gear, E.Artifact_Red_Update])
    this.rule(R.bagGemRedDot, P.bagPanel, () => gems.getBagGemTabRedDot(), [gems, E.Gem_RedDot_Update])
    // A hero's skin brings an avatar, too, once the player has the hero.
    this.recount(() => heads.checkHeadRedDot(), [heroes, E.HeroItemInfo_Skin_Add, E.HeroList_Update])
    this.rule(R.head, null, () => heads.getHeadRedDot(), [heads, E.Head_RedDot_Update])
    this.rule(R.headKuang, null, () => heads.getHeadKuangRedDot(), [heads, E.Head_RedDot_Update])
  }
}
