/*
 * Adapts the common gem tip to soul stones. It looks up the elf that wears the stone and offers
 * replacing as the one action, which leads to the choice panel for that elf and place.
 */
import { PanelId } from '#config/panels/panelId.table'
import { GemTipPanel } from '#features/gear/gem/gemTipPanel'
import type { TipAction } from '#features/gear/widgets/gearTipBlocks'
import { dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { soulStones } from './soulStones'

/** One soul stone. A worn one can be replaced, but not taken off. */
export class ElfEquipTipPanel extends GemTipPanel {
  protected override readonly kind = soulStones

  protected override heroOf(): null {
    return null
  }

  protected override wornActions(stone: ItemInfo): TipAction[] {
    const wearer = dataHub.elfInfo.getElfItemInfoByEquipId(stone.id)
    // Without a wearer there is no elf id to hand to the choice panel, so no action is offered.
    if (!wearer) return []
    const { place } = stone
    // This flag only goes along to the action; replacing is offered with or without a better
    // stone.
    const hasBetter = !!dataHub.elfInfo.betterStoneFor(wearer, place)
    return [this.replaceAction(hasBetter, () => this.showPanel(PanelId.elfEquipPanel, { elfId: wearer.id, place }))]
  }
}
