import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import { drawName, showPattern } from '../patternDrawing'
import type { StarPatternItemInfo } from '../starPatternItemInfo'
import { NO_LIMIT, wearerLimitOf } from '../starPatternRules'

export function drawSummary(
  ui: { cellPos: TUINode; nameLabel: TUILabel; descLabel: TUILabel },
  pattern: StarPatternItemInfo,
): void {
  showPattern(ui.cellPos, pattern)
  drawName(ui.nameLabel, pattern)
  ui.descLabel.setString(pattern.getItemInfo().getItemDescribe())
}

export function drawWearers(
  ui: { countLabel: TUILabel; limitLabel: TUILabel },
  pattern: StarPatternItemInfo,
  count: number,
): void {
  const limit = wearerLimitOf(pattern)
  ui.countLabel.setString(limit >= NO_LIMIT ? '无限制' : count)
  ui.limitLabel.setString(`/${limit}`)
  ui.limitLabel.setVisible(limit < NO_LIMIT)
}
