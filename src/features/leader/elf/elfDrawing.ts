import { addSkillCell, showSkill } from '#features/heroes/widgets/skillCell'
import { configHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { SkillGrid } from '#ui/cells/skillGrid'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import { LeaderText } from '../leaderText.table'
import type { ElfTemplateInfo } from './elfTemplateList'

export const ELF_CARDS = '31604001jinglingka/31604001jinglingka'
/** Effect for an elf or a soul stone that was just placed. */
export const ARRIVAL_EFFECT = 500025
export const NOT_ACTIVE = '未激活'

export const askForActivation = () => managerHub.tipsManager.showFloatDesc(LeaderText.activateElfFirst)

/** The picture's name in a view's `elfQualities`. */
export const qualityPicture = (elf: ElfTemplateInfo) => `quality${elf.quality - 2}`

export const skillNameOf = (elf: ElfTemplateInfo): string =>
  configHub.skillTemplateList.getSkill(elf.skillGruopId)?.getSkillName() ?? ''

/** Fills the `elfPortrait` of a row. */
export function drawElfPortrait(ui: { qualityImg: TUIImage; jinglingImg: TUIImage }, elf: ElfTemplateInfo): void {
  ui.qualityImg.setCommonSkin(`cells_beibaodibg0${elf.quality + 1}`)
  ui.jinglingImg.loadSheetPic(ELF_CARDS, `left${elf.id}`)
}

/** Adds a skill cell. A tap opens the skill's tip. */
export function addElfSkillCell(place: TUINode): SkillGrid {
  const cell = addSkillCell(place)
  cell.setTypeLabelVisible(false)
  return cell
}

export const showElfSkill = (cell: SkillGrid, elf: ElfTemplateInfo, isActive = true) =>
  showSkill(cell, [elf.skillGruopId, elf.skillLv], isActive)

/** Shows an item's picture. A tap opens the item's tip. */
export function showCostIcon(icon: TUIImage, itemId: number): void {
  const item = ItemInfo.of(itemId)
  if (item.template) icon.loadSheetPic(item.template.sheet_pic, item.template.pic)
  icon.addTouchCallBack(() => managerHub.tipsManager.showItemTip(item))
}
