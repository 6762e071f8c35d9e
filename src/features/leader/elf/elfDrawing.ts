import { addSkillCell, showSkill } from '#features/heroes/widgets/skillCell'
import { configHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { SkillGrid } from '#ui/cells/skillGrid'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import type { ElfTemplateInfo } from './elfTemplateList'

export const ELF_CARDS = '31604001jinglingka/31604001jinglingka'
/** Bursts where an elf or a soul stone has arrived. */
export const ARRIVAL_EFFECT = 500025
export const NOT_ACTIVE = '未激活'

export const askForActivation = () => managerHub.tipsManager.showFloatTip('请先激活该精灵')

/** The name of the picture in a view's `elfQualities`. */
export const qualityPicture = (elf: ElfTemplateInfo) => `quality${elf.quality - 2}`

export const skillNameOf = (elf: ElfTemplateInfo): string =>
  configHub.skillTemplateList.getSkill(elf.skillGruopId)?.getSkillName() ?? ''

/** Fills a row's `elfPortrait`. */
export function drawElfPortrait(ui: { qualityImg: TUIImage; jinglingImg: TUIImage }, elf: ElfTemplateInfo): void {
  ui.qualityImg.setCommonSkin(`cells_beibaodibg0${elf.quality + 1}`)
  ui.jinglingImg.loadSheetPic(ELF_CARDS, `left${elf.id}`)
}

/** A tap on the cell opens the skill's tip. */
export function addElfSkillCell(place: TUINode): SkillGrid {
  const cell = addSkillCell(place)
  cell.setTypeLabelVisible(false)
  return cell
}

export const showElfSkill = (cell: SkillGrid, elf: ElfTemplateInfo, isActive = true) =>
  showSkill(cell, [elf.skillGruopId, elf.skillLv], isActive)

/** The picture of an item, with its tip on a tap. */
export function showCostIcon(icon: TUIImage, itemId: number): void {
  const item = ItemInfo.of(itemId)
  if (item.template) icon.loadSheetPic(item.template.sheet_pic, item.template.pic)
  icon.addTouchCallBack(() => managerHub.tipsManager.showItemTip(item))
}
