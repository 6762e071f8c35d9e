import { managerHub } from '#hubs'
import type { EquipGrid } from '#ui/cells/equipGrid'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import type { EquipLevelInfo } from './equipTemplateList'

/** Adds an equipment cell as large as `holder` and owned by it. */
export function addEquipCell(holder: TUINode): EquipGrid {
  const cell = managerHub.tCreator.createEquipGrid()
  cell.setParentContent(holder)
  return cell
}

export function showEquipName(label: TUILabel, { name, quality }: EquipLevelInfo): void {
  label.setString(name)
  label.setQuaityColor(quality)
}
