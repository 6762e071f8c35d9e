/*
 * Draws a skill's icon, grey if asked, and writes its level against the highest of its group.
 */
import { configHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { ResearchTemplateInfo } from './researchTemplateList'

export function drawSkillIcon(image: TUIImage, { skillIconPath: [sheet, picture] }: ResearchTemplateInfo, isGrey: boolean): void {
  image.loadSheetPic(sheet, picture)
  image.setGray(isGrey)
}

/** "3/10". */
export const levelOfMaximum = ({ id, level }: ResearchTemplateInfo): string =>
  `${level}/${configHub.researchTemplateList.getIdMaxLv(id)}`
