import type { ItemInfo } from '#state/itemInfo'
import type { TUILabel } from '#ui/kit/tuiLabel'

/** The name in the colour of its quality, on paper. */
export function showItemName(label: TUILabel, item: ItemInfo | null): void {
  label.setString(item?.getItemName() ?? '')
  if (item) label.setQuaityColor(item.getQuality())
}
