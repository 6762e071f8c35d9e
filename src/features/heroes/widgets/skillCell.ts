import { managerHub } from '#hubs'
import type { SkillGrid } from '#ui/cells/skillGrid'
import type { TUINode } from '#ui/kit/tuiNode'

const Frame = { plain: 0, gold: 1 } as const

function showTip(cell: SkillGrid): void {
  const skillId = cell.getSkillGroupId()
  if (skillId === null) return
  managerHub.tipsManager.showSkillTips(skillId, cell.getActType() ?? 0, cell.getIsAction(), cell.getBgSkinType() ?? Frame.plain)
}

/** Adds an empty skill cell to a place of a view. By default, a tap opens the skill's tip. */
export function addSkillCell(place: TUINode, onTap = showTip): SkillGrid {
  const cell = managerHub.tCreator.createSkillGrid()
  cell.setParentContent(place)
  cell.addTouchCallBack(() => onTap(cell))
  return cell
}

/** Shows an entry of a role's `showSkillList`. */
export function showSkill(cell: SkillGrid, [skillId, actType]: readonly number[], isActive: boolean, isGold = false): void {
  cell.setSkillData(skillId, actType)
  cell.setSkillIsAction(isActive)
  cell.setBgSkin(isGold ? Frame.gold : Frame.plain)
}
