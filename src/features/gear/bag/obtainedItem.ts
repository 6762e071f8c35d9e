import type { Infer } from '#core/binary/layout'
import { ItemInfo } from '#state/itemInfo'
import { type obtained, TipKind } from './messages'

type Obtained = Infer<typeof obtained>

/** An obtained item to show; heroes are no items. */
export function obtainedItem({ kind, templateId, count, id, item }: Obtained): ItemInfo {
  const shown = new ItemInfo()
  if (item) {
    shown.id = id!
    shown.parserBytes(item)
    return shown
  }
  shown.setTempId(templateId!)
  shown.count = count!
  shown.isZhuanHuan = kind === TipKind.converted
  return shown
}

export const obtainedItems = (entries: readonly Obtained[]): ItemInfo[] =>
  entries.filter(({ kind }) => kind !== TipKind.hero).map(obtainedItem)
