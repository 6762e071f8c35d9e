import { GemUpgradePanel } from '#features/gear/gem/gemUpgradePanel'
import { LeaderText } from '../../leaderText.table'
import { soulStones } from './soulStones'

/** A soul stone beside the one that three of its kind merge into. */
export class ElfEquipUpgradePanel extends GemUpgradePanel {
  protected override readonly kind = soulStones

  override initUI(): void {
    super.initUI()
    this.ui.title.setStringById(LeaderText.raiseSoulStone)
    this.ui.descLabel.setStringById(LeaderText.threeStonesMakeOne)
  }
}
