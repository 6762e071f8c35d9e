import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from './itemInfo'

/** Stones of which `count` of a kind make the next of their line. */
export interface FuseLine {
  readonly count: number
  lower(templateId: number): number | undefined
  next(templateId: number): number | undefined
}

/** Worn stones take no part. */
type IsWorn = (id: number) => boolean

/** Whether the player has `need` stones of a kind, or can fuse what is missing. `includeId` counts although it is worn. */
export function hasEnoughToFuse(
  line: FuseLine,
  isWorn: IsWorn,
  templateId: number,
  includeId: number | null,
  need: number,
): boolean {
  let have = 0
  for (const { id, count } of dataHub.itemInfoList.getItemListByTempId(templateId))
    if (id === includeId || !isWorn(id)) have += count
  if (have >= need) return true
  const lower = line.lower(templateId)
  return !!lower && hasEnoughToFuse(line, isWorn, lower, null, (need - have) * line.count)
}

export function canFuse(line: FuseLine, isWorn: IsWorn, stone: ItemInfo, showTip: boolean): boolean {
  const isTop = !line.next(stone.tempId)
  if (!isTop && hasEnoughToFuse(line, isWorn, stone.tempId, stone.id, line.count)) return true
  if (showTip) managerHub.tipsManager.showFloatDesc(isTop ? SharedText.levelAtTop : SharedText.fuseMaterialsLacking)
  return false
}
