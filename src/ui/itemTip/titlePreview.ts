import type { ChenghaoTemplateInfo } from '#config/titles/chenghaoTemplateList'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { BaseDesUnit, YuLanUnit } from './tipUnits'

// What the tips of items that activate an honorific title share.

/** From the top of the description to the preview. */
export const PREVIEW_OFFSET = 270
const TEXT_HEIGHT = 220

export const titleOf = (item: ItemInfo): ChenghaoTemplateInfo | null =>
  configHub.chenghaoTemplateList.getTemp(Number(item.template?.property))

export function showTitle(item: ItemInfo, description: BaseDesUnit, preview: YuLanUnit): void {
  description.setDescribeHight(TEXT_HEIGHT)
  const title = titleOf(item)
  if (!title) return
  if (title.effectId > 0) preview.setEffect(title.effectId)
  else preview.showImg(title.path[0], title.path[1])
}
