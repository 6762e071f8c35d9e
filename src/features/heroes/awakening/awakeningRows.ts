import type { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { TUINode } from '#ui/kit/tuiNode'
import type { awakeningRows, MadeBy } from '#view'

type Row = StageTemplateInfo | null

const bonusOf = (row: Row) => row?.getAddRolePropertys()?.[0]?.getValueStr() ?? '0%'

/**
 * Fills a view's `awakeningRows`: bonus, level cap and, if `firstLevel` is given, the level to which the first
 * awakening raises all heroes.
 */
export function drawAwakeningRows(
  { ui }: TUINode<MadeBy<typeof awakeningRows>>,
  from: Row,
  to: Row,
  firstLevel: string | null,
): TUINode[] {
  const texts = [
    [bonusOf(from), to ? bonusOf(to) : text(SharedText.full)],
    [`Lv.${from?.maxLevel ?? 0}`, to ? `Lv.${to.maxLevel}` : text(SharedText.full)],
    ['', firstLevel ?? ''],
  ]
  return [ui.item1, ui.item2, ui.item3].map((row, i) => {
    const [oldText, newText] = texts[i]
    row.setVisible(newText !== '')
    row.ui.oldValueLabel.setString(oldText)
    row.ui.newValueLabel.setString(newText)
    return row
  })
}
