import type { ItemInfo } from '#state/itemInfo'
import type { TUILabel } from '#ui/kit/tuiLabel'

/** The item's name in the colour of its quality, readable on a paper background. */
export function showItemName(label: TUILabel, item: ItemInfo | null): void {
  label.setString(item?.getItemName() ?? '')
  if (item) label.setQuaityColor(item.getQuality())
}
