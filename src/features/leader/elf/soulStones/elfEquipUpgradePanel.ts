import { GemUpgradePanel } from '#features/gear/gem/gemUpgradePanel'
import { soulStones } from './soulStones'

/** A soul stone beside the one that three of its kind merge into. */
export class ElfEquipUpgradePanel extends GemUpgradePanel {
  protected override readonly kind = soulStones

  override initUI(): void {
    super.initUI()
    this.ui.title.setStringById(10001412)
    this.ui.descLabel.setStringById(10001413)
  }
}
