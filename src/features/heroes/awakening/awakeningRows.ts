import type { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { TUINode } from '#ui/kit/tuiNode'

type Row = StageTemplateInfo | null

const bonusOf = (row: Row) => row?.getAddRolePropertys()?.[0]?.getValueStr() ?? '0%'

/**
 * Fills the rows "item1" to "item3" of a layer: bonus, level cap and, if `firstLevel` is given, the level to which the first
 * awakening raises all heroes.
 */
export function drawAwakeningRows(layer: TUINode, from: Row, to: Row, firstLevel: string | null): TUINode[] {
  const texts = [
    [bonusOf(from), to ? bonusOf(to) : text(SharedText.full)],
    [`Lv.${from?.maxLevel ?? 0}`, to ? `Lv.${to.maxLevel}` : text(SharedText.full)],
    ['', firstLevel ?? ''],
  ]
  return texts.map(([oldText, newText], i) => {
    const row = layer.getChildByName(`item${i + 1}`)
    row.setVisible(newText !== '')
    row.getChildByName('oldValueLabel', 'Label').setString(oldText)
    row.getChildByName('newValueLabel', 'Label').setString(newText)
    return row
  })
}
