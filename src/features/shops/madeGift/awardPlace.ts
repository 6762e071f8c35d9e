import { configHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import type { TUINode } from '#ui/kit/tuiNode'

/** Shows a chosen award, or an empty cell with a plus mark. */
export function showChoice(place: TUINode, awardId: number | undefined): ItemGrid {
  const cell = showItem(place, awardId === undefined ? null : configHub.awardTemplateList.getProp(awardId))
  cell.setJia(awardId === undefined)
  return cell
}
